import { observer } from "mobx-react-lite";
import type { UpdatePromptRequest } from "#/core/config/store_update";
import { openTextLink } from "#/design/base/texts/text_links";
import { ownText } from "#/toolkit/own_text";
import { showDialog } from "#/toolkit/panels";
import { UpdateDialog } from "./update_dialog";

/** Asks people to update. Neither dialog closes but by its buttons. Answers whether they have put it off. */
export async function showUpdatePrompt(
  request: UpdatePromptRequest,
  onLater: () => Promise<void>,
): Promise<boolean> {
  const isLater = await showDialog<boolean>(
    (close) => <UpdatePrompt request={request} onLater={() => close(true)} />,
    {
      dismissible: false,
      label: request.isFlexible ? ownText`Flexi Update Dialog` : ownText`Update needed`,
    },
  );
  if (isLater) await onLater();
  return isLater ?? false;
}

const UpdatePrompt = observer(function UpdatePrompt(props: {
  request: UpdatePromptRequest;
  onLater: () => void;
}) {
  const { isFlexible, storeLink } = props.request;
  return (
    <UpdateDialog
      kind={isFlexible ? "flexi" : "force"}
      onUpdate={() => openTextLink(storeLink)}
      onLater={props.onLater}
    />
  );
});

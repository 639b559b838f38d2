import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { textLook } from "#/design/base/tokens/text_look";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";

interface Message {
  readonly icon?: ReactNode;
  readonly title?: string;
  readonly message: string;
  readonly type?: "b2" | "b2bk";
  /** Keys of texts. */
  readonly positive?: string;
  readonly negative?: string;
}

/** The dialogs of the web view page. Answers whether people took the positive button; nothing when they just left. */
export const showMessageDialog = (message: Message): Promise<boolean | undefined> =>
  showDialog<boolean>((close) => <MessageDialog {...message} onAnswer={close} />);

const MessageDialog = observer(function MessageDialog(
  dialog: Message & { onAnswer: (yes: boolean) => void },
) {
  const { icon, title, message, type = "b2bk", positive, negative, onAnswer } = dialog;
  return (
    <AppDialog
      icon={icon}
      title={title && <span style={textLook({ type: "h5", color: "primary2.base" })}>{title}</span>}
      message={<span style={textLook({ type, color: "primary2.base" })}>{message}</span>}
      primaryButton={
        positive && <AppButton label={translate(positive)} padding="15px" onPress={() => onAnswer(true)} />
      }
      secondaryButton={
        negative && (
          <AppSecondaryButton label={translate(negative)} padding="15px" onPress={() => onAnswer(false)} />
        )
      }
    />
  );
});

import { observer } from "mobx-react-lite";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";

export const showSessionExpired = (): Promise<boolean | undefined> =>
  showDialog<boolean>((close) => <SessionExpiredNotice close={() => close(false)} />);

const SessionExpiredNotice = observer(function SessionExpiredNotice({ close }: { close: () => void }) {
  return (
    <>
      <p>{translate("alert_prompt_session_expire")}</p>
      <button type="button" onClick={close}>
        {translate("alert_close_label")}
      </button>
    </>
  );
});

import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";

/** Calls `leave` once people have said that they don't need what they have entered. */
export async function askToLeave(leave: () => void): Promise<void> {
  const isSure = await ask({
    title: translate("alert_prompt_exit_without_saving"),
    message: translate("alert_prompt_close"),
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
  });
  if (isSure) leave();
}

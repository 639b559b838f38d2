import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";

/** Where people go once they have agreed. They are asked once: of several ways, such as back and then a link, the last one counts. */
let way: (() => void) | undefined;

/** Calls `leave` once people have said that they don't need what they have entered. `title` is the question, if not the usual one. */
export async function askToLeave(
  leave: () => void,
  title = translate("alert_prompt_exit_without_saving"),
): Promise<void> {
  const isAsked = way !== undefined;
  way = leave;
  if (isAsked) return;
  const isSure = await ask({
    title,
    message: translate("alert_prompt_close"),
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
    yieldsToPages: true,
  });
  const chosen = way;
  way = undefined;
  if (isSure) chosen();
}

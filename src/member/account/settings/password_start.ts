import { ask } from "#/design/base/panels/ask";
import { logout } from "#/member/session/logout";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";

export const SUCCESS = { name: "circle_check", size: 48, color: "semantic1.base" };

/** How long people read that their password is new. */
const NOTICE_TIME = 2000;

/** Signs the member out, since the session has ended with the old password, and leads to the sign-in. */
export async function startAnewWithPassword(): Promise<void> {
  await logout();
  void appNavigator.replaceAll("/home");
  await ask({
    icon: { ...SUCCESS, label: ownText`Alert Dialog` },
    title: translate("account_settings_pop_up_title"),
    message: translate("account_settings_pop_up_desc"),
    until: new Promise((done) => setTimeout(done, NOTICE_TIME)),
  });
  await appNavigator.open("/login");
}

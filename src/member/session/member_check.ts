import { addQuery } from "#/core/addresses";
import { memberTokens } from "#/core/http/member_tokens";
import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster } from "#/toolkit/toaster";
import { getEncryptedMemberUserId } from "./encrypted_member_id";
import { memberFailure } from "./member_failure";
import { askForSession } from "./own_session";

/** A listener that hears when the app begins to prepare a hosted page and when it has done so: people wait for that. */
type OnPreparing = (isPreparing: boolean) => void;

/** Has members prove who they are on a hosted page. Answers whether they did. */
export const openMemberCheck = (title: string, onPreparing?: OnPreparing): Promise<boolean> =>
  openMemberPage("dpappverify", { title, accepts: "verify" }, onPreparing);

/** Has members change their contact details on a hosted page. Answers whether they did; the session knows them by then. */
export const openContactPage = (title: string, onPreparing?: OnPreparing): Promise<boolean> =>
  openMemberPage("dpAppUpdateContact", { title, accepts: "update" }, onPreparing);

async function openMemberPage(
  name: string,
  page: { readonly title: string; readonly accepts: "verify" | "update" },
  onPreparing: OnPreparing = () => {},
): Promise<boolean> {
  const opener = appNavigator.stack.pages.at(-1);
  onPreparing(true);
  const url = await addressOf(name).finally(() => onPreparing(false));
  // People may have gone elsewhere meanwhile.
  if (!url || appNavigator.stack.pages.at(-1) !== opener) return false;
  return (await appNavigator.open("/webview", { url, ...page, enableLegacyBridge: true })) === true;
}

/** The address of a hosted page. It holds the access token, which nobody but that page may get. */
async function addressOf(page: string): Promise<string | undefined> {
  try {
    const userId = await askForSession(() => getEncryptedMemberUserId());
    const token = memberTokens.auth?.access_token;
    if (userId && token) return addQuery(`${settings.memberSite}/VTX-NOAUTH/${page}`, { userId, token });
    showToaster(memberFailure());
  } catch (error) {
    showToaster(memberFailure(error));
  }
  return undefined;
}

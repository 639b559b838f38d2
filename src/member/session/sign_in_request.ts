import { appNavigator } from "#/toolkit/navigator";
import { trackLoginSuccess } from "./auth_events";
import { hasStoredMember } from "./signed_in";

/** Asks people to sign in, for a page of this route. Answers whether there is a session afterwards. */
export async function requestSignIn(route: string): Promise<boolean> {
  await appNavigator.open("/login");
  const isSignedIn = await hasStoredMember();
  if (isSignedIn) trackLoginSuccess(route);
  return isSignedIn;
}

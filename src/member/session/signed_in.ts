import { secureStoreContainsKey } from "#/core/store/secure_store";
import { SessionManager } from "./session_manager";

// "Signed in" means four things. Each caller takes the one that it was designed for.

/** The phone keeps a token, whatever it is worth. For those who opened "/login", once that has closed. */
export const hasStoredAuth = (): Promise<boolean> => secureStoreContainsKey("token", "authData");

/** The member has a name. */
export const isSignedIn = (): boolean => Boolean(SessionManager.profile.lastName);

/** The phone keeps a token and a profile. */
export async function hasStoredMember(): Promise<boolean> {
  return (await hasStoredAuth()) && (await secureStoreContainsKey("profiles", "main"));
}

/** The member has reached a tier, or was given one. */
export const hasTier = (): boolean => Boolean(SessionManager.profile.ffTier);

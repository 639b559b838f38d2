import type { ConnectedIssuer } from "#/member/account/settings/account_settings_service";
import { slot } from "../core/browsers";

/** The accounts of others that members sign in with, by the members' ids. */
export const connectedAccounts = slot(
  () =>
    new Map<string, ConnectedIssuer[]>([
      ["gold", [{ issuer: "google.com", issuerUserId: "104477" }]],
      ["platinum", ["google.com", "apple.com"].map((issuer) => ({ issuer, issuerUserId: "200915" }))],
    ]),
);

import * as v from "valibot";
import type { ServiceTokens } from "#/core/http/base_service";
import { memberTokens } from "#/core/http/member_tokens";
import { secureEntry } from "#/core/store/secure_entry";

/** Where the push service reaches this phone. */
export const storedPushToken = secureEntry("phone", "notification", "token", v.string());
export const storedPushService = secureEntry("phone", "notification", "type", v.string());

/** The token by which the hub knows this phone, once it has been registered there. */
export const storedHubToken = secureEntry("phone", "notification", "azToken", v.string());

/** Whether the hub knows the phone or its member. Only these have messages. */
export const isKnownToHub = async (): Promise<boolean> =>
  memberTokens.auth !== undefined || Boolean(await storedHubToken.read());

export const hubTokenHeader = (hubToken: string | undefined): Readonly<Record<string, string>> =>
  hubToken ? { "notification-hub-token": hubToken } : {};

/** The tokens that say which phone and which member it is. The hub wants the member's token without a word before it. */
export const hubTokens: ServiceTokens = {
  async headers() {
    const hubToken = await storedHubToken.read();
    const accessToken = memberTokens.auth?.access_token;
    return { ...(accessToken && { Authorization: accessToken }), ...hubTokenHeader(hubToken) };
  },
  renew: async ({ Authorization: refused }) =>
    refused !== undefined && memberTokens.renew({ Authorization: `Bearer ${refused}` }),
};

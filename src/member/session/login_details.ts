import { createServiceClient } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { currentLocale } from "#/toolkit/translations";
import { getTokenSubject } from "./access_token";
import { encryptTextViaApi } from "./encrypted_member_id";
import { askForSession } from "./own_session";
import { emailAddress, membershipNumber } from "./profile_readers";
import { SessionManager } from "./session_manager";

/** What the airline's own pages are told of the member. It holds the access token: nobody else may get it. */
export async function buildLoginDetailsReply() {
  const subject = getTokenSubject();
  const service = createServiceClient("mobile", { page: "account_settings" });
  const userId = subject && (await askForSession(() => encryptTextViaApi(service, subject)));
  const { profile } = SessionManager;
  return {
    convert: "jsonString",
    response: {
      email: emailAddress(profile) ?? null,
      userId: userId || "",
      token: memberTokens.auth?.access_token ?? "",
      language: currentLocale().replace("_", "-"),
      peloraID: membershipNumber(profile) ?? null,
    },
  };
}

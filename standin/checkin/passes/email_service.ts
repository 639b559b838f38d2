import type { EmailBoardingPassRequest } from "#/checkin/service/boarding_pass_calls";
import type { EmailBoardingPassResponse } from "#/checkin/service/records/documents";
import { fail } from "../../core/failure";
import { noContent, Service } from "../../core/service";
import { beginJourneyCall } from "../journey_call";
import { travellersIn } from "../open_journeys";

export const service = new Service();

/** What stands before the "@" decides. */
service.engine.post("/check-in/journey/:id/boarding-pass/email", (call) => {
  const all = travellersIn(beginJourneyCall(call).journey).size;
  const sentTo = (sent: number): EmailBoardingPassResponse => ({ data: { sent, failed: all - sent } });
  switch (call.body<EmailBoardingPassRequest>().email.split("@")[0]) {
    case "some":
      return sentTo(1);
    case "nobody":
      return sentTo(0);
    case "empty":
      return noContent();
    case "refused":
      return fail(400, "600038", "No mail goes there");
    case "broken":
      return fail(500, "500", "It fails, as this address asks for");
    default:
      return sentTo(all);
  }
});

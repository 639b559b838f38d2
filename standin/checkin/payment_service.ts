import { randomUUID } from "node:crypto";
import type { CheckInPaymentResponse, CheckInPaymentResult } from "#/checkin/service/records/payments";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { PAY_HOST } from "../hosts";
import { siteAt } from "../web/hosted_page";
import { type ChosenExtra, checkInOf } from "./check_ins";
import { priceOf, unpaidIn } from "./journey_service";
import { answerFromOffice, needsOffice } from "./office";
import { openJourney } from "./open_journeys";

interface Payment {
  readonly reference: string;
  readonly items: readonly ChosenExtra[];
}

const payments = slot(() => new Map<string, Payment>());

export const service = new Service();

service.engine.post("/check-in/payments", (call): CheckInPaymentResponse => {
  const { journeyId } = call.body<{ journeyId: string }>();
  const journey = openJourney(call, journeyId);
  const { reference } = journey.booking;
  begin(call, reference);
  const items = unpaidIn(journey, checkInOf(call.browser, reference));
  if (!items.length) fail(400, "600091", "There is nothing to pay for");
  const ppId = `PP-${randomUUID()}`;
  call.memory(payments).set(ppId, { reference, items });
  const paymentUrl = `${siteAt(call, PAY_HOST, `/booking/${reference}/payment`)}?ppId=${ppId}`;
  return { data: { status: "CREATED", ppId, paymentUrl } };
});

/** The payment page tells the app how it has ended, and nobody else. So whoever asks has paid. */
service.engine.get("/check-in/payments/:id/status", (call): { data: CheckInPaymentResult } => {
  const id = call.param("id");
  const { reference, items } =
    call.memory(payments).get(id) ?? fail(404, "600092", "There is no such payment");
  begin(call, reference);
  for (const item of items) item.isPaid = true;
  const { amount, currency } = priceOf(items);
  return {
    data: {
      isPaymentCardStored: false,
      id,
      status: "OK",
      paymentRecords: {
        id: `${id}-1`,
        instrument: { paymentSystem: "card" },
        paymentCard: { vendorCode: "VI", redactedCardNumber: "XXXXXXXXXXXX4242" },
        price: { amount, currency },
      },
    },
  };
});

function begin(call: Call, reference: string): void {
  call.needsClient();
  needsOffice(call, reference);
  answerFromOffice(call, reference);
}

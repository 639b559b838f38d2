import { randomUUID } from "node:crypto";
import { html } from "hono/html";
import type { CheckInPaymentResponse, CheckInPaymentResult } from "#/checkin/service/records/payments";
import { slot } from "../../core/browsers";
import type { Call } from "../../core/call";
import { fail } from "../../core/failure";
import { noContent, Service } from "../../core/service";
import { inLanguageOf } from "../../home/local_content";
import { PAY_HOST } from "../../hosts";
import { cardFields } from "../../web/card_fields";
import { forTests, hostedPage, inScript, priceIn, siteAt } from "../../web/hosted_page";
import { paymentEvents } from "../../web/payment_events";
import type { ChosenExtra } from "../check_in_record";
import { checkInOf } from "../check_ins";
import { isFormCase } from "../forms/form_cases";
import { unpaidIn } from "../journey_service";
import { answerFromOffice, refuseOtherOffice } from "../office";
import { type OpenJourney, openJourney } from "../open_journeys";
import { priceAtCheckIn } from "../prices";

interface Payment {
  readonly journey: OpenJourney;
  readonly items: readonly ChosenExtra[];
  /** How the payment stands, which follows from what people do on the payment page. */
  status: "CREATED" | "OK" | "REFUSED";
  /** The card's last digits. */
  card: string;
  /** Each time that people have paid. */
  readonly paidAt: number[];
}

export const checkInPayments = slot(() => new Map<string, Payment>());

export const service = new Service();

service.engine.post("/check-in/payments", (call): CheckInPaymentResponse => {
  const journey = openJourney(call, call.body<{ journeyId: string }>().journeyId);
  begin(call, journey);
  const items = unpaidIn(journey, checkInOf(call.browser, journey.booking.reference));
  if (!items.length) fail(400, "600091", "There is nothing to pay for");
  const ppId = `PP-${randomUUID()}`;
  call.memory(checkInPayments).set(ppId, { journey, items, status: "CREATED", card: "", paidAt: [] });
  const paymentUrl = `${siteAt(call, PAY_HOST, "/check-in/payment")}?ppId=${ppId}`;
  return { data: { status: "CREATED", ppId, ...(!isFormCase(journey, "Noaddress") && { paymentUrl }) } };
});

service.engine.get("/check-in/payments/:id/status", (call): { data: CheckInPaymentResult } => {
  const id = call.param("id");
  const { journey, items, status, card } = paymentOf(call, id);
  begin(call, journey);
  const { failures } = checkInOf(call.browser, journey.booking.reference);
  const failsNow = isFormCase(journey, "Latestatus") && !failures.has("status");
  failures.add("status");
  if (failsNow || isFormCase(journey, "Nostatus")) fail(500, "600093", "Nobody knows how it has ended");
  const { amount, currency } = priceAtCheckIn(call, journey.booking, items);
  return {
    data: {
      isPaymentCardStored: false,
      id,
      status,
      ...(status === "OK" && {
        paymentRecords: {
          id: `${id}-1`,
          instrument: { paymentSystem: "card" },
          paymentCard: { vendorCode: "VI", redactedCardNumber: `XXXXXXXXXXXX${card}` },
          price: { amount, currency },
        },
      }),
    },
  };
});

const paymentOf = (call: Call, id: string): Payment =>
  call.memory(checkInPayments).get(id) ?? fail(404, "600092", "There is no such payment");

function begin(call: Call, { booking }: OpenJourney): void {
  call.needsClient();
  refuseOtherOffice(call, booking.reference);
  answerFromOffice(call, booking.reference);
}

const site = service.host(PAY_HOST);

/** Beside the usual one, a button for each way in which a payment can end. */
site.get("/check-in/payment", (call) => {
  const { ppId = "" } = call.query;
  const { journey, items } = paymentOf(call, String(ppId));
  const { amount, currency } = priceAtCheckIn(call, journey.booking, items);
  const {
    Pay: paid,
    Cancel: closed,
    "The card is refused for good": refused,
  } = paymentEvents(amount, currency);
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Pay by card", "Payer par carte"],
    html`<p class="amount">${priceIn(call, currency, amount)} ${say(["for your extras", "pour vos options"])}</p>
      <form onsubmit="event.preventDefault(); end('OK', 'paid')">
        ${cardFields(call)}
        <button>${say(["Pay", "Payer"])}</button>
      </form>
      <output></output>
      ${forTests(
        call,
        html`<p><button onclick="end('OK')">Pay, and tell the app nothing</button></p>
          <p><button onclick="end('REFUSED', 'refused')">The card is refused</button></p>
          <p><button onclick="tell('closed')">Close</button></p>`,
      )}
      <script>
        const messages = ${inScript({ paid, refused, closed })};
        const tell = (name) =>
          callApp("fromPaymentSDK", withCard(JSON.stringify({ type: "event", data: messages[name] })));
        async function end(status, name) {
          await fetch("/check-in/payment/" + status + location.search + "&card=" + lastDigits(), { method: "POST" });
          if (name) await tell(name);
          else document.querySelector("output").value = "Thank you.";
        }
      </script>`,
  );
});

site.post("/check-in/payment/:status", (call) => {
  const payment = paymentOf(call, String(call.query.ppId));
  payment.status = call.param("status") === "OK" ? "OK" : "REFUSED";
  if (payment.status !== "OK") return noContent();
  payment.card = String(call.query.card ?? "");
  payment.paidAt.push(Date.now());
  for (const item of payment.items) item.isPaid = true;
  return noContent();
});

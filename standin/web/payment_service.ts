import { html } from "hono/html";
import {
  amountDue,
  amountText,
  dropUnpaid,
  forgottenOrders,
  holdOf,
  isOnHold,
  orders,
  payFor,
} from "../booking/orders";
import { currencyOfSale } from "../booking/served_bounds";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { inLanguageOf, type Text } from "../home/local_content";
import { PAY_HOST } from "../hosts";
import { bookings } from "../trips/bookings";
import { bills } from "./bills";
import { cardFields } from "./card_fields";
import { forTests, hostedPage, inScript, priceIn } from "./hosted_page";
import { orderPaymentEvents, paymentEvents } from "./payment_events";

export const service = new Service();
const site = service.host(PAY_HOST);

site.get("/booking/:orderId/payment", (call) => paymentPage(call, call.param("orderId")));
site.post("/booking/:orderId/payment", (call) => paymentPage(call, call.param("orderId")));

/** What somebody pays here: a booking, or whatever else is sold. For an order that nobody has made, a sample. */
function saleOf(call: Call, reference: string) {
  const order = call.memory(orders).get(reference);
  if (!order) {
    const { amount, currency } = call.memory(bills).get(reference) ?? { amount: "418.60", currency: "GBP" };
    return { amount, currency, events: {} };
  }
  const sold = currencyOfSale(order.offers);
  const currency = String(call.query.currencyCode ?? sold);
  const other = otherCurrency(sold);
  const textOf = (due: number, code = sold) => amountText(due, sold, code);
  const due = amountDue(order);
  const amount = textOf(due, currency);
  if (!due) return { amount, currency, events: {}, isPaid: true };
  const events = orderPaymentEvents({
    amount,
    currencyCode: currency,
    isConverted: currency !== sold,
    converted: { amount: textOf(due, other), currencyCode: other },
    hold: {
      amount: textOf(holdOf(order).price?.total ?? 0, currency),
      until: new Date(order.heldUntil).toISOString(),
    },
  });
  return { amount, currency, events };
}

const otherCurrency = (currency: string) => (currency === "EUR" ? "USD" : "EUR");

/** Takes a payment. The money has arrived, whatever the app hears of it. */
site.post("/booking/:orderId/paid", (call) => {
  const reference = call.param("orderId");
  // Money can also arrive for an order that was deleted while it was on its way.
  const forgotten = call.memory(forgottenOrders).find(({ order }) => order.id === reference);
  const order = call.memory(orders).get(reference) ?? forgotten?.order;
  const bill = call.memory(bills).get(reference);
  const { by, currency, bill: number } = call.query;
  if (order) {
    if (number !== undefined && Number(number) !== order.payments.length)
      fail(409, "700161", "This bill has been paid from another page");
    const sold = currencyOfSale(order.offers);
    const paidIn = by === "Pay in another currency" ? otherCurrency(sold) : String(currency ?? sold);
    payFor(order, {
      hold: by === "Pay only to hold the booking",
      ...(paidIn !== sold && { currency: paidIn }),
    });
    // The booking is paid or on hold even if the app never asks for the tickets.
    const booking = call.memory(bookings).get(reference);
    if (booking) booking.heldUntil = isOnHold(order) ? order.heldUntil : undefined;
  } else bill?.paidAt.push(Date.now());
  return noContent();
});

/** The payment page. Beside the usual button, testers get one for each way in which a payment can end. */
function paymentPage(call: Call, reference: string) {
  const say = inLanguageOf(call);
  const title: Text = ["Pay by card", "Payer par carte"];
  const settled = (text: Text) => hostedPage(call, title, html`<p>${say(text)}</p>`);
  dropUnpaid(call, reference);
  if (call.memory(forgottenOrders).some(({ order }) => order.id === reference))
    return settled([
      "We don't hold this order any more. Please choose your flights again.",
      "Nous ne gardons plus cette commande. Veuillez choisir à nouveau vos vols.",
    ]);
  const asNumbers = call.query.amounts === "numbers";
  const { amount, currency, events, isPaid } = saleOf(call, reference);
  // The place of the bill. A booking on hold has two: for the hold, and for the rest. Each is paid once.
  const bill = call.memory(orders).get(reference)?.payments.length ?? 0;
  if (isPaid) return settled(["This order has been paid.", "Cette commande est payée."]);
  const messages = Object.entries({
    ...paymentEvents(asNumbers ? Number(amount) : amount, currency),
    ...events,
  });
  const other = asNumbers ? "texts" : "numbers";
  const buttonFor = (name: string) => html`<p><button onclick="tell('${name}')">${name}</button></p>`;
  return hostedPage(
    call,
    title,
    html`<p class="amount">${priceIn(call, currency, amount)} ${say(["for your order", "pour votre commande"])}</p>
      <form data-bill="${bill}" onsubmit="event.preventDefault(); tell('Pay')">
        ${cardFields(call)}
        <button>${say(["Pay", "Payer"])}</button>
      </form>
      <p><output id="countdown"></output></p>
      ${forTests(
        call,
        html`${messages.filter(([name]) => name !== "Pay").map(([name]) => buttonFor(name))}
          <p><button onclick="pay('')">Pay, and tell the app nothing</button></p>
          <p><button onclick="startCountdown(10)">Start a countdown of ten seconds</button></p>
          <p><button onclick="callApp('fromPaymentSDK', '{&quot;type&quot;:&quot;error&quot;,&quot;data&quot;:&quot;No service&quot;}')">The page itself fails</button></p>
          <p><a href="?amounts=${other}">Amounts as ${other}</a></p>`,
      )}
      <script>
        const messages = ${inScript(Object.fromEntries(messages))};
        const pay = (by) =>
          fetch(location.pathname.replace(/payment$/, "paid?currency=${currency}&bill=${bill}&by=" + encodeURIComponent(by)), { method: "POST" });
        async function tell(label) {
          if (label.startsWith("Pay")) await pay(label);
          await callApp("fromPaymentSDK", withCard(JSON.stringify({ type: "event", data: messages[label] })));
          // The app has locked its own ways out by now.
          if (label === "The countdown ends") setTimeout(tell, 5000, "The time is over");
        }
        function startCountdown(seconds) {
          document.querySelector("#countdown").value = seconds + " seconds left";
          if (seconds) setTimeout(startCountdown, 1000, seconds - 1);
          else tell("The countdown ends");
        }
      </script>`,
  );
}

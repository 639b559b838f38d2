import { html } from "hono/html";
import { decimalsOf } from "../booking/fares";
import { amountDue, orders } from "../booking/orders";
import { currencyOfSale } from "../booking/served_bounds";
import type { Call } from "../core/call";
import { noContent, Service } from "../core/service";
import { PAY_HOST } from "../hosts";
import { bills } from "./bills";
import { hostedPage, inScript } from "./hosted_page";
import { paymentEvents } from "./payment_events";

export const service = new Service();
const site = service.host(PAY_HOST);

site.get("/booking/:orderId/payment", (call) => paymentPage(call, call.param("orderId")));
site.post("/booking/:orderId/payment", (call) => paymentPage(call, call.param("orderId")));

/** Of a booking, or of whatever else is sold here. For an order that nobody has made, a sample. */
function priceOf(call: Call, reference: string): { readonly amount: string; readonly currency: string } {
  const order = call.memory(orders).get(reference);
  if (!order) return call.memory(bills).get(reference) ?? { amount: "418.60", currency: "GBP" };
  const currency = currencyOfSale(order.offers);
  const decimals = decimalsOf(currency);
  return { amount: (amountDue(order) / 10 ** decimals).toFixed(decimals), currency };
}

/** The money has arrived, whatever the app hears of it. */
site.post("/booking/:orderId/paid", (call) => {
  const bill = call.memory(bills).get(call.param("orderId"));
  if (bill) bill.isPaid = true;
  return noContent();
});

/** A button for each way in which a payment can end. */
function paymentPage(call: Call, reference: string) {
  const asNumbers = call.query.amounts === "numbers";
  const { amount, currency } = priceOf(call, reference);
  const messages = Object.entries(paymentEvents(asNumbers ? Number(amount) : amount, currency));
  const other = asNumbers ? "texts" : "numbers";
  return hostedPage(
    call,
    `Pay for ${reference}`,
    html`<p>${currency} ${amount} for your order. <output id="countdown"></output></p>
      ${messages.map(([label]) => html`<p><button onclick="tell('${label}')">${label}</button></p>`)}
      <p><button onclick="pay()">Pay, and tell the app nothing</button></p>
      <p><button onclick="startCountdown(10)">Start a countdown of ten seconds</button></p>
      <p><button onclick="callApp('fromPaymentSDK', '{&quot;type&quot;:&quot;error&quot;,&quot;data&quot;:&quot;No service&quot;}')">The page itself fails</button></p>
      <p><a href="?amounts=${other}">Amounts as ${other}</a></p>
      <script>
        const messages = ${inScript(Object.fromEntries(messages))};
        const pay = () => fetch(location.pathname.replace(/payment$/, "paid"), { method: "POST" });
        async function tell(label) {
          if (label === "Pay") await pay();
          await callApp("fromPaymentSDK", JSON.stringify({ type: "event", data: messages[label] }));
        }
        function startCountdown(seconds) {
          document.querySelector("#countdown").value = seconds + " seconds left";
          if (seconds) setTimeout(startCountdown, 1000, seconds - 1);
          else tell("The countdown ends");
        }
      </script>`,
  );
}

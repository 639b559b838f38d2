import { readAddress } from "#/core/addresses";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { hashOf } from "#/core/hash_of";
import type { PointPayment } from "#/loyalty/points/records/point_payment";
import type {
  PointServiceConfirmation,
  PointServiceOrder,
  PointServiceOrderRequest,
} from "#/loyalty/points/records/point_service_orders";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { isLastWord, type PaymentResult } from "#/web/view/calls/payment_result";
import { canOpenService } from "#/web/view/web_view_scripts";
import { isAnswer, pointPayments } from "./point_payments";
import { createPointServiceOrder } from "./point_service_calls";

/** An order with all that its payment and its confirmation need. */
export type PayableOrder = Readonly<
  Record<"ppId" | "authCode" | "invoiceNumber" | "orderId" | "paymentUrl" | "what", string>
>;

/** A number for what is ordered, the same for each order of the same. */
export const whatIsOrdered = (slug: string, request: PointServiceOrderRequest): string =>
  hashOf(JSON.stringify([slug, request]));

/** Rejects unless the order can be paid and confirmed: nobody is to pay for one that can't. */
export async function createPayableOrder(
  slug: string,
  request: PointServiceOrderRequest,
  signal: AbortSignal,
): Promise<PayableOrder> {
  const { data } = await createPointServiceOrder(slug, request, signal);
  const order = readPayable(data);
  if (!order) throw new Error("The order can't be paid or confirmed");
  return { ...order, what: whatIsOrdered(slug, request) };
}

function readPayable({
  ppId,
  authCode,
  invoiceNumber,
  orderId,
  paymentUrl = "",
}: PointServiceOrder): Omit<PayableOrder, "what"> | undefined {
  const address = readAddress(paymentUrl)?.href;
  if (!ppId || !authCode || !invoiceNumber || !orderId || !address || !canOpenService(address))
    return undefined;
  return { ppId, authCode, invoiceNumber, orderId, paymentUrl: address };
}

export interface EndedPayment {
  readonly payment: PointPayment;
  /** What the payment page has said. "awaited": it has closed without its last word, and the money may still arrive. */
  readonly ending: "paid" | "refused" | "awaited";
}

/** Has people pay on the airline's payment page. Answers nothing if they would rather not pay now. */
export async function payOrder({ paymentUrl, ...order }: PayableOrder): Promise<EndedPayment | undefined> {
  const payment = await pointPayments.begin(order);
  if (!payment) return undefined;
  const answer = await appNavigator.open("/webview", {
    title: translate("point_services_title"),
    url: paymentUrl,
    bridgeScripts: [resolveResourcePath("pointServiceBridge.js")],
    injectJSOnLoadStop: true,
  });
  const result = typeof answer === "object" && "status" in answer ? answer : undefined;
  await pointPayments.noteClosed(payment, result);
  return { payment, ending: endingOf(result) };
}

function endingOf(result: PaymentResult | undefined): EndedPayment["ending"] {
  if (!result || !isLastWord(result)) return "awaited";
  return result.status ? "paid" : "refused";
}

/** How long the app waits before it sends a confirmation again that nobody has answered, in milliseconds. */
const PAUSES = [2000, 5000];

/** Tells the airline how the payment has ended. What has been paid is told until it is heard, or until all tries have failed. */
export async function confirmOrder({ payment, ending }: EndedPayment): Promise<PointServiceConfirmation> {
  try {
    for (const pause of ending === "paid" ? PAUSES : []) {
      try {
        return await pointPayments.confirm(payment);
      } catch (error) {
        if (isAnswer(error)) throw error;
        await new Promise((done) => setTimeout(done, pause));
      }
    }
    return await pointPayments.confirm(payment);
  } finally {
    if (ending === "refused") await pointPayments.noteRefused(payment);
  }
}

import { readAddress } from "#/core/addresses";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import type {
  PointServiceConfirmation,
  PointServiceOrder,
  PointServiceOrderRequest,
} from "#/loyalty/points/records/point_service_orders";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { canOpenService } from "#/web/view/web_view_scripts";
import { hasAnswered, keepOpenOrder, tellOutcome } from "./open_orders";
import { createPointServiceOrder } from "./point_service_calls";

/** An order with all that its payment and its confirmation need. */
export type PayableOrder = Readonly<
  Record<"ppId" | "authCode" | "invoiceNumber" | "orderId" | "paymentUrl" | "what", string>
>;

/** The same for the same order, whenever it is made. */
export const describeOrder = (slug: string, request: PointServiceOrderRequest): string =>
  JSON.stringify([slug, request]);

/** Rejects unless the order can be paid and confirmed: nobody is to pay for one that can't. */
export async function createPayableOrder(
  slug: string,
  request: PointServiceOrderRequest,
  signal: AbortSignal,
): Promise<PayableOrder> {
  const { data } = await createPointServiceOrder(slug, request, signal);
  const order = readPayable(data);
  if (!order) throw new Error("The order can't be paid or confirmed");
  return { ...order, what: describeOrder(slug, request) };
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

/** Opens the airline's payment page. Answers nothing when people close it themselves. */
export async function payOrder({ paymentUrl, ...order }: PayableOrder): Promise<PaymentResult | undefined> {
  await keepOpenOrder({ ...order, orderStatus: "cancelled" });
  const answer = await appNavigator.open("/webview", {
    title: translate("point_services_title"),
    url: paymentUrl,
    bridgeScripts: [resolveResourcePath("pointServiceBridge.js")],
    injectJSOnLoadStop: true,
  });
  return typeof answer === "object" && "status" in answer ? answer : undefined;
}

/** In milliseconds, before a confirmation that nobody has answered is sent again. */
const PAUSES = [2000, 5000];

/** Tells the airline how the payment has ended. What has been paid is told until it is heard, or until all tries have failed. */
export async function confirmOrder(
  { paymentUrl: _, ...order }: PayableOrder,
  payment: PaymentResult | undefined,
): Promise<PointServiceConfirmation> {
  const isPaid = payment?.status === true;
  const mopId = payment?.mopId ?? undefined;
  const orderStatus = isPaid ? "completed" : "cancelled";
  const confirm = () => tellOutcome({ ...order, mopId, orderStatus });
  for (const pause of isPaid ? PAUSES : []) {
    try {
      return await confirm();
    } catch (error) {
      if (hasAnswered(error)) throw error;
      await new Promise((done) => setTimeout(done, pause));
    }
  }
  return confirm();
}

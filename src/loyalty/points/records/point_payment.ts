import * as v from "valibot";
import { optional, optionalText } from "#/core/records";
import { keptPaymentFields } from "#/travel/payments/kept_payments";
import { PointServiceConfirmation } from "./point_service_orders";

/**
 * An order of points, from the opening of its payment page until people have read that it went through.
 *
 * | State | Means | Leads to |
 * |---|---|---|
 * | "awaited" | The payment page hasn't said how it ended. "Not paid" is what the airline knows at that moment | "paid", "confirmed"; forgotten when the payment is refused, or a week later |
 * | "paid" | The payment page has said so. The airline hasn't confirmed the order yet, so there are no points | "confirmed" |
 * | "confirmed" | The airline has, and people haven't read it yet | forgotten, once they have |
 */
export const PointPayment = v.object({
  ...keptPaymentFields,
  authCode: v.string(),
  invoiceNumber: v.string(),
  orderId: v.string(),
  /** How people have paid, if the payment page has told. */
  mopId: optionalText,
  /** A number for what is ordered, the same for each order of the same. */
  what: v.string(),
  state: v.picklist(["awaited", "paid", "confirmed"]),
  /** What the airline has answered in the end. */
  confirmation: optional(PointServiceConfirmation),
});
export type PointPayment = v.InferOutput<typeof PointPayment>;

import type { XdmProductListItem } from "#/analytics/xdm_event";
import type { CheckInUnpaidGroup, CheckInUnpaidSummary } from "#/checkin/service/records/unpaid_items";

/** What is paid for, as reports know it. */
export const buildCheckInPaymentProducts = ({
  seats,
  services,
}: CheckInUnpaidSummary): XdmProductListItem[] => [
  ...productOf("seats", seats),
  ...productOf("services", services),
];

function productOf(name: string, group: CheckInUnpaidGroup | undefined): XdmProductListItem[] {
  const { currency, amount } = group?.price ?? {};
  if (!amount) return [];
  const priceTotal = Number(amount);
  return [
    {
      productCategories: [{ categoryID: "ancillary" }],
      name,
      currencyCode: currency,
      ...(!Number.isNaN(priceTotal) && { priceTotal }),
      quantity: group?.unpaidCount,
    },
  ];
}

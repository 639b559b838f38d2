import type { InsuranceConfigResponse, InsuranceOffer } from "#/booking/model/insurance_offers";
import type { OrderInsurance } from "#/booking/model/order_lines";
import { amountIn } from "./fares";
import type { Order } from "./orders";
import { currencyOfSale } from "./served_bounds";

const PROVIDER = "MUT";

/** What cover costs a traveller, by product. */
const PRODUCTS = { basic: 18, premier: 42 };

export function insuranceOffers({
  offers,
  travelers,
}: Pick<Order, "offers" | "travelers">): InsuranceOffer[] {
  const currencyCode = currencyOfSale(offers);
  return Object.entries(PRODUCTS).map(([productCode, dollars]) => ({
    id: `INS-${productCode}`,
    insuranceProviderCode: PROVIDER,
    countryCode: offers[0]?.journey.flights[0].departure.airport.country,
    productCode,
    prices: {
      totalPrice: { original: { currencyCode, amount: amountIn(currencyCode, dollars * travelers.length) } },
    },
  }));
}

/** The line of an order for an insurance that it has taken. */
export const insuranceLine = (id: string, { id: _, prices, ...offer }: InsuranceOffer): OrderInsurance => ({
  ...offer,
  id,
  prices: { totalPrice: { original: { ...prices?.totalPrice?.original, taxes: 0 } } },
  confirmationNumber: `POL${id.replace(/\D/g, "").padStart(6, "0")}`,
});

export const insuranceConfig = (site: string): InsuranceConfigResponse => ({
  data: Object.fromEntries(
    Object.keys(PRODUCTS).map((id) => [
      id,
      {
        id,
        nameKey: `refx-insurance-product-name.zqg.${id}`,
        links: [{ link: `${site}/insurance/${id}.pdf`, linkLabel: "booking_insurance_policy" }],
        descriptionItemKeys: [
          "booking_insurance_twenty_four_seven_title",
          "booking_insurance_medical_expense_cover_title",
          "booking_insurance_trip_delay_and_cancellation_title",
        ],
        recommended: id === "premier",
      },
    ]),
  ),
});

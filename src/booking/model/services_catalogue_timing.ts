import * as v from "valibot";
import type { Timing } from "#/toolkit/timing";
import { ServiceCatalogueResponse } from "./services_catalogue";

const travelerIds = Array.from({ length: 9 }, (_, number) => `TRV-${number + 1}`);
const flightIds = ["ZQ10", "ZQ52", "ZQ53", "ZQ11"].map((flight) => `${flight}-2027-03-01`);
const price = { base: 2400, currencyCode: "GBP", total: 2400, totalTaxes: 0 };
const discount = { originalTotal: 3000, discountCode: "ONLINE", discountCodes: ["ONLINE"] };

const service = (number: number) => ({
  id: `XBAG${number}:${flightIds[number % 4]}`,
  descriptions: [
    { type: "shortText", content: "XBAG" },
    { type: "longText", content: "Extra baggage" },
  ],
  quantity: 1,
  quotaStatus: "available",
  tags: [],
  parameters: [
    { code: "WVAL", minVal: "16", maxVal: "20", requirementLevel: "mandatory" },
    { code: "PVAL", value: "1", requirementLevel: "mandatory" },
  ],
  flightIds: [flightIds[number % 4]],
  travelerIds,
  oncePerPassengerPerFlight: true,
  prices: {
    unitPrices: travelerIds.map((id) => ({ travelerIds: [id], prices: [{ ...price, discount }] })),
    totalPrices: [price],
  },
});

/** A catalogue of about 1 MB of JSON: what nine people can add to four flights. */
const catalogue = { data: { services: Array.from({ length: 460 }, (_, number) => service(number)) } };

export default {
  name: "a large catalogue of services read",
  limit: 30,
  run: () => void v.parse(ServiceCatalogueResponse, catalogue),
} satisfies Timing;

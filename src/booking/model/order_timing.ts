import * as v from "valibot";
import type { Timing } from "#/toolkit/timing";
import { OrderDetailsResponse } from "./order";

const service = (number: number) => ({
  id: `SRV-${number}`,
  type: "SERVICE",
  travelerId: `TRV-${number % 9}`,
  quantity: 1,
  flightIds: ["ZQ10-2027-03-01", "ZQ11-2027-03-09"],
  statusCode: "HK",
  price: {
    base: 1000,
    total: 1200,
    currencyCode: "GBP",
    taxes: [{ value: 200, currencyCode: "GBP", code: "XT" }],
  },
  descriptions: [
    { type: "shortText", content: "XBAG" },
    { type: "longText", content: "Extra baggage of 20 kg" },
  ],
  parameters: [{ code: "WVAL", value: "20KG" }],
});

/** An order of about 300 kB of JSON. */
const order = {
  data: { id: "ABCDEF", services: Array.from({ length: 700 }, (_, number) => service(number)) },
  dictionaries: { currency: { GBP: { name: "Pound", decimalPlaces: 2 } } },
};

export default {
  name: "a large order read",
  limit: 10,
  run: () => void v.parse(OrderDetailsResponse, order),
} satisfies Timing;

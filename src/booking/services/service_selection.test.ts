import { expect, test } from "vitest";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import type { ServicePassenger } from "./rules/service_ways";
import { type ChosenService, ServiceSelection } from "./service_selection";

const [pasta, soup] = ["pasta", "soup"].map((id) => ({
  id,
  prices: { unitPrices: [{ travelerIds: ["Ada"], prices: [{ total: 1200 }] }] },
})) as [CatalogueService, CatalogueService];

/** A passenger who has two portions of pasta and a soup. */
const ada: ServicePassenger = {
  key: "Ada",
  travelerId: "Ada",
  flightIds: ["A"],
  ownName: "Ada",
  name: "Ada",
  passengerTypeCode: "ADT",
  offered: [pasta, soup],
  booked: [pasta, pasta, soup].map((service, line) => ({ lineId: `${line}`, service })),
  isBundled: false,
};
const portions = (service: CatalogueService, count: number): ChosenService => ({ service, count });

test.each<[string, readonly ChosenService[] | undefined, readonly string[], readonly string[], number]>([
  ["nothing", undefined, [], [], 3],
  ["the same in another order", [portions(soup, 1), portions(pasta, 2)], [], [], 3],
  ["a portion less", [portions(pasta, 1), portions(soup, 1)], ["1"], [], 2],
  ["two portions more", [portions(pasta, 4), portions(soup, 1)], [], ["pasta", "pasta"], 5],
  ["one in place of the other", [portions(soup, 3)], ["0", "1"], ["soup", "soup"], 3],
  ["no portion of anything", [portions(pasta, 0)], ["0", "1", "2"], [], 0],
])("whoever chooses %s keeps what stays and gets what is missing", (_, chosen, removed, added, count) => {
  const selection = new ServiceSelection(() => [ada]);
  if (chosen) selection.choose(ada, chosen);
  expect(selection.changesFor()).toEqual({
    serviceIds: removed,
    additions: added.map((serviceId) => ({ serviceId, travelerId: "Ada", quantity: 1 })),
  });
  expect(selection.prices).toEqual(Array(count).fill({ total: 1200 }));
});

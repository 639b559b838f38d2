import { beforeEach, expect, test, vi } from "vitest";
import { toBoardingPassTabList } from "#/boarding_pass/stored/check_in_passes";
import type { DspBoardingPass, DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourneyElement } from "#/checkin/service/records/journeys";
import shippedColors from "#/design/base/tokens/packaged/systemdesign_default.json";
import { StyleKit } from "#/design/base/tokens/style_kit";
import {
  buildGroupsFromResponse,
  buildGroupsFromStored,
  isDeliveryWindowOpenNow,
  isOffered,
} from "./flight_pass_groups";
import { maskCardNumber } from "./pass_card_data";
import { allianceTierImage, allianceTierName, passHeaderColor } from "./pass_tiers";

const now = Date.parse("2027-05-01T01:00:00Z");
const fromNow = (hours: number) => new Date(now + hours * 3_600_000).toISOString();

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["Date"], now });
});

const pass: DspBoardingPass = {
  journeyElementId: "E1",
  travelerId: "T1",
  documentType: "boardingPass",
  result: "success",
  cabin: "j",
  eTicketNumber: "7001",
  boardingDateTime: "2027-05-01T09:15:00+08:00",
  services: [{ code: "WCHR" }, {}],
  deliveryMethods: { email: { start: fromNow(-1), end: fromNow(1) } },
};

const responseOf = (...boardingPasses: DspBoardingPass[]): DspBoardingPassResponse => ({
  orderId: "ABC123",
  travellers: {
    T1: {
      name: { title: "MS", firstName: "Ada Mary", lastName: "Marlow" },
      frequentFlyer: { companyCode: "ZQ", cardNumber: "800214776", tier: "GOLD" },
    },
  },
  boardingPassesByFlight: [
    { boardingPasses },
    {
      flight: {
        id: "F1",
        departure: {
          airportCode: "QVZ",
          dateTime: "2027-05-01T10:00:00+08:00",
          estimatedDateTime: "2027-05-02T00:30:00+08:00",
        },
        arrival: { airportCode: "LHR" },
        flightDesignator: {
          marketing: { airlineCode: "ZQ", flightNumber: "52" },
          operating: { airlineCode: "0V", flightNumber: "1052" },
        },
      },
      boardingPasses,
    },
  ],
});

test("a pass says the same from check-in and from the store", () => {
  const response = responseOf(pass);
  const [fromCheckIn, ...others] = buildGroupsFromResponse(response);
  expect(others).toEqual([]);
  expect(fromCheckIn).toMatchObject({ flightKey: "F1", departureCode: "QVZ", arrivalCode: "LHR" });
  const card = fromCheckIn?.passengers[0]?.card;
  expect(card).toMatchObject({
    fullName: "MS Ada Mary Marlow",
    flightNumber: "ZQ52",
    departureDateText: "Sun, 02 May 2027",
    departureTime: "00:30",
    boardingTime: "09:15 (Sat)",
    seatText: undefined,
    classLabel: "boarding_pass_card_seat_business",
    tier: "Gold",
    serviceCodes: ["WCHR"],
    loungeEligible: true,
    pdfFileName: "7001AdaMary.pdf",
  });
  expect(fromCheckIn?.passengers[0]?.leavesAt?.getTime()).toBe(Date.parse("2027-05-01T16:30:00Z"));

  const links = new Map([["E1", "https://x.test/1.pdf"]]);
  const { boardingPassesTabList = [] } = toBoardingPassTabList(response, links);
  expect(boardingPassesTabList[1]?.boardingPasses?.[0]).toMatchObject({
    id: "E1",
    body: { departureDateTime: "2027-05-02T00:30:00.000" },
    isBoardingPassInhibited: false,
  });
  const [, stored] = buildGroupsFromStored(boardingPassesTabList);
  expect(stored?.passengers[0]?.card).toEqual(card);
  expect(stored?.passengers[0]?.downloadUrl).toBe("https://x.test/1.pdf");
});

test("confirmations aren't stored, and only those stay on the page whom the journey still has", () => {
  const response = responseOf(pass, { ...pass, journeyElementId: "E2", documentType: "confirmation" });
  const [, stored] = toBoardingPassTabList(response).boardingPassesTabList ?? [];
  expect(stored?.boardingPasses?.map(({ id }) => id)).toEqual(["E1"]);
  const left = (...elements: CheckInJourneyElement[]) =>
    buildGroupsFromResponse(response, elements)[0]?.passengers.map((passenger) => [
      passenger.journeyElementId,
      isOffered("email", passenger),
    ]);
  const printingInhibited = { acceptanceEligibility: { ineligibleReasons: [{ printingInhibited: true }] } };
  expect(left()).toEqual([
    ["E1", true],
    ["E2", true],
  ]);
  expect(
    left({ journeyElementId: "E1", checkInStatus: "notAccepted" }, {
      journeyElementId: "E2",
      checkInStatus: "standBy",
      ...printingInhibited,
    } as CheckInJourneyElement),
  ).toEqual([["E2", false]]);
  expect(left({ journeyElementId: "E3", checkInStatus: "accepted" })).toBeUndefined();
});

test("a cancelled flight has no passes any more, although they are still sent", () => {
  const response = responseOf(pass);
  const flights = response.boardingPassesByFlight?.map(({ flight, ...passes }) => ({
    ...passes,
    flight: flight && { ...flight, status: "cancelledWithReplacement" },
  }));
  const cancelled = { ...response, boardingPassesByFlight: flights?.slice(1) };
  expect(buildGroupsFromResponse(cancelled)).toEqual([]);
  expect(toBoardingPassTabList(cancelled).boardingPassesTabList).toMatchObject([{ boardingPasses: [] }]);
});

test.each([
  [-1, 1, true],
  [1, 2, false],
  [-2, -1, false],
])("what opens in %d hours and closes in %d", (start, end, isOpen) => {
  expect(isDeliveryWindowOpenNow({ start: fromNow(start), end: fromNow(end) })).toBe(isOpen);
});

test("what has no end never opens", () => {
  expect(isDeliveryWindowOpenNow({ start: fromNow(-1), end: "" })).toBe(false);
});

test.each([
  ["PLATINUM", undefined, "Jade", "alliance_jade.webp", "#D9B45A"],
  ["silver", "F", "Amber", "alliance_amber.webp", "#D9B45A"],
  ["Gold", "E", "Vuzududu", "alliance_vuzududu.webp", "#B0851E"],
  ["blue", "B", "", "alliance_zq.webp", "#B0851E"],
  [undefined, "E", "", "alliance_zq.webp", "#0D4689"],
] as const)("tier %s in cabin %s", (tier, cabin, name, image, color) => {
  expect([allianceTierName(tier), allianceTierImage(tier), passHeaderColor(tier, cabin)]).toEqual([
    name,
    image,
    color,
  ]);
});

test("a set of colours without gold leaves the header its own", () => {
  StyleKit.setColorTokens({ gradient4: { first: "#00000000" } });
  expect([passHeaderColor("gold", undefined), passHeaderColor("platinum", undefined)]).toEqual([
    "#B0851E",
    "#AC162C",
  ]);
  StyleKit.setColorTokens(shippedColors);
});

test.each([
  ["", ""],
  ["4776", "4776"],
  ["8002144776", "******4776"],
])("the number %s as people see it", (number, masked) => {
  expect(maskCardNumber(number)).toBe(masked);
});

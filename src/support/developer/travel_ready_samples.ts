const travelerId = "7C1E09A4B25D83F6";
const productId = "2F80D6B17A94C35E";
const traveler = { travelerId, firstName: "Ada", lastName: "Sample" };
const segment = {
  segmentId: "S1",
  departureCityName: "QVZ",
  departureCountryName: "Dovrania",
  departureCountryCode: "GB",
  departureDateTime: "2024-12-11T23:00:00.0000Z",
  arrivalCityName: "SYD",
  arrivalCountryName: "Australia",
  arrivalCountryCode: "AU",
};
const product = { productId, segmentId: segment.segmentId, travelerId };

const passport = { products: [product], traveler, segments: [segment], booking: { reference: "S4MPL3" } };
const visa = { product, traveler: { ...traveler, passengerTypeCode: "ADT" }, segment };

/** What the online check of a document is told, ready to be edited. */
export const travelReadySamples = {
  PASSPORT: JSON.stringify(passport, null, 2),
  VISA: JSON.stringify(visa, null, "\t"),
};

export type TravelDocument = keyof typeof travelReadySamples;
export const travelDocuments = Object.keys(travelReadySamples) as TravelDocument[];

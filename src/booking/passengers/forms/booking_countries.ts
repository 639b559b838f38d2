import type { CartResponse } from "#/booking/model/cart";

/** The countries of the first journey, for the top of the lists of countries: where it begins, then where it leads. */
export function tripCountryCodes(cart: CartResponse | undefined): readonly string[] {
  const bound = cart?.data.airOffers?.[0]?.offerItems?.[0]?.air?.bounds?.[0];
  return [bound?.originLocationCode, bound?.destinationLocationCode].flatMap(
    (airport) => (airport && cart?.dictionaries?.location?.[airport]?.countryCode) || [],
  );
}

import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { BookingCountry } from "#/booking/model/static_lists";
import { countryLabel, tripCountryCodes } from "#/booking/passengers/forms/booking_countries";
import { SEARCH_PATTERN } from "#/booking/passengers/forms/entry_rules";
import { readChosenCountry } from "#/core/store/chosen_country";
import { showLetterListSheet } from "#/design/forms/lists/show_letter_list_sheet";
import { translate } from "#/toolkit/translations";

/** The countries that a phone number can belong to. */
export class DiallingCodes {
  readonly #countries: readonly BookingCountry[];
  readonly #names: ReadonlyMap<string, string>;
  readonly #tripCountries: readonly string[];

  constructor(
    countries: readonly BookingCountry[],
    { cart, entryAirports }: Pick<BookingStateDataProvider, "cart" | "entryAirports">,
  ) {
    this.#countries = countries.filter(({ alpha2Code, dialingCode }) => alpha2Code && dialingCode);
    this.#names = entryAirports.countryNames;
    this.#tripCountries = tripCountryCodes(cart);
  }

  /** "France (+33)" */
  readonly diallingCodeLabel = (country: BookingCountry): string =>
    `${countryLabel(country, this.#names)} (+${country.dialingCode})`;

  /** Several countries can share a code: Guernsey has that of the United Kingdom. People's own comes first. */
  readonly countryOf = (code: string | undefined): BookingCountry | undefined => {
    const wanted = digitsOf(code);
    const sharing = this.#countries.filter(({ dialingCode }) => digitsOf(dialingCode) === wanted);
    const [likely] = [readChosenCountry().Code, ...this.#tripCountries].flatMap(
      (place) => sharing.find(({ alpha2Code }) => alpha2Code === place) ?? [],
    );
    return likely ?? sharing[0];
  };

  pick(current: BookingCountry | undefined): Promise<BookingCountry | undefined> {
    return showLetterListSheet<BookingCountry>({
      items: this.#countries,
      title: translate("booking_pax_info_form_country_code"),
      searchLabel: translate("booking_pax_info_form_country_code_search_hint"),
      searchPattern: SEARCH_PATTERN,
      labelOf: this.diallingCodeLabel,
      codeOf: ({ alpha2Code }) => alpha2Code,
      showsCodes: false,
      matchesCodes: true,
      pinned: this.#tripCountries,
      headings: false,
      isCurrent: (country) => country === current,
    });
  }
}

/** "+44" and "44" are the same. */
const digitsOf = (code = "") => code.replace("+", "").trim();

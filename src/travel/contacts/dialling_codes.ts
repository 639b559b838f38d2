import { readChosenCountry } from "#/core/store/chosen_country";
import { showLetterListSheet } from "#/design/forms/lists/show_letter_list_sheet";
import { translate } from "#/toolkit/translations";
import type { BookingCountry } from "#/travel/lists/countries_and_airlines";
import { countryLabel } from "#/travel/lists/countries_and_airlines";
import { dialledNumber, type PhoneValues } from "./dialled_number";
import { SEARCH_PATTERN } from "./entry_rules";
import { LARGEST_COUNTRIES } from "./largest_countries";

/** The countries that a phone number can belong to. */
export class DiallingCodes {
  readonly #countries: readonly BookingCountry[];
  readonly #names: ReadonlyMap<string, string>;
  readonly #tripCountries: readonly string[];

  /** Puts the countries of the journey first. `names` are the countries' names in another language, by their codes. */
  constructor(
    countries: readonly BookingCountry[],
    tripCountries: readonly string[],
    names: ReadonlyMap<string, string> = new Map(),
  ) {
    this.#countries = countries.filter(({ dialingCode }) => dialingCode);
    this.#tripCountries = tripCountries;
    this.#names = names;
  }

  /** A dialling code as people read it: "France (+33)". */
  readonly diallingCodeLabel = (country: BookingCountry): string =>
    `${countryLabel(country, this.#names)} (+${country.dialingCode})`;

  /**
   * The country of a dialling code. Several can share one: Guernsey has that of the United Kingdom. People's own comes first,
   * then those of the journey, then the largest.
   */
  readonly countryOf = (code: string | undefined): BookingCountry | undefined => {
    const wanted = digitsOf(code);
    const sharing = this.#countries.filter(({ dialingCode }) => digitsOf(dialingCode) === wanted);
    const [likely] = [readChosenCountry().Code, ...this.#tripCountries, ...LARGEST_COUNTRIES].flatMap(
      (place) => sharing.find(({ alpha2Code }) => alpha2Code === place) ?? [],
    );
    return likely ?? sharing[0];
  };

  /**
   * What `text` makes of a phone number. The text may bring its code along, typed or pasted: "+44 7700 900123", or "0044". The sign
   * stays until the code is complete; and "+1" can turn out to be "+1784". A code that people type before a number isn't to be told
   * from that: it stays there until they leave the field, as `usePhoneEntry` has it.
   */
  readonly readNumber = (text: string, before: PhoneValues): PhoneValues => {
    const isWhole = bringsCode(text);
    const old = withoutSign(before.number);
    if (isWhole && old && text.endsWith(old) && !text.startsWith(before.number))
      return { ...before, number: text };
    const number = withoutSign(text);
    const known = isWhole ? "" : digitsOf(before.country?.dialingCode);
    const digits = known + number;
    const [code] = this.#countries
      .map(({ dialingCode }) => digitsOf(dialingCode))
      .filter((each) => (isWhole || known) && each.length > known.length && digits.startsWith(each))
      .sort((one, other) => other.length - one.length);
    if (!code) return { ...before, number: isWhole ? `+${number}` : number };
    const isChosen = digitsOf(before.country?.dialingCode) === code;
    return { country: isChosen ? before.country : this.countryOf(code), number: digits.slice(code.length) };
  };

  /** The number as others dial it: behind the code that it brings along, or that of its country, and without the 0 for calls at home. */
  readonly dialled = (phone: PhoneValues): PhoneValues => {
    const read = this.readNumber(phone.number, { ...phone, number: "" });
    return { ...read, number: dialledNumber(read) };
  };

  pick(
    current: BookingCountry | undefined,
    texts = {
      title: translate("booking_pax_info_form_country_code"),
      searchLabel: translate("booking_pax_info_form_country_code_search_hint"),
    },
  ): Promise<BookingCountry | undefined> {
    return showLetterListSheet<BookingCountry>({
      ...texts,
      items: this.#countries,
      searchPattern: SEARCH_PATTERN,
      labelOf: this.diallingCodeLabel,
      codeOf: ({ alpha2Code }) => alpha2Code,
      showsCodes: false,
      matchesCodes: true,
      meantBy: this.countryOf,
      pinned: this.#tripCountries,
      headings: false,
      isCurrent: ({ alpha2Code }) => alpha2Code === current?.alpha2Code,
    });
  }
}

/** Whether a number begins with the sign for a country's code. */
export const bringsCode = (number: string): boolean => /^(\+|00)/.test(number);

export const withoutSign = (number: string): string => number.replace(/^00/, "").replaceAll("+", "");

/** The digits of a dialling code: "+44" and "44" are the same. */
const digitsOf = (code = "") => code.replace("+", "").trim();

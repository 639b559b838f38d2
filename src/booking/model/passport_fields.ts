import type { LightLoginTraveler } from "./light_login";

interface PassportField {
  /** People type it, or choose a country or the last day of its validity. */
  readonly kind: "text" | "country" | "expiry";
  /** The last part of the keys of its texts. */
  readonly label: string;
  /** Of a text. */
  readonly maxLength?: number;
  /** Its name in the passport of a cart's traveller. */
  readonly inCart: string;
  /** What is known of people whose details can be taken over. */
  readonly ofKnown?: (passport: LightLoginTraveler["passport"]) => string | undefined;
}

/**
 * What people enter of their passports when they book, in the order of the form. A new field takes an entry here, and its texts:
 * then it is asked for, checked, sent and read back like the others.
 */
export const passportFields = {
  documentNumber: {
    kind: "text",
    label: "document_number",
    maxLength: 15,
    inCart: "documentNumber",
    ofKnown: (passport) => passport?.documentNumber,
  },
  documentExpiry: {
    kind: "expiry",
    label: "expiry_date",
    inCart: "expiryDate",
    ofKnown: (passport) => passport?.expiry,
  },
  documentCountry: {
    kind: "country",
    label: "document_issuance_country",
    inCart: "issuanceCountryCode",
    ofKnown: (passport) => passport?.documentIssueCountry,
  },
} as const satisfies Readonly<Record<string, PassportField>>;

type Fields = typeof passportFields;

/** Each with its name. */
export type NamedPassportField = {
  [Name in keyof Fields]: Fields[Name] &
    Pick<PassportField, "ofKnown" | "maxLength"> & { readonly name: Name };
}[keyof Fields];

export const passportFieldList = Object.entries(passportFields).map(([name, field]) => ({
  name,
  ...field,
})) as readonly NamedPassportField[];

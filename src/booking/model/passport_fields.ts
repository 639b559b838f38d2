import type { LightLoginTraveler } from "./light_login";

interface PassportField {
  /** How people enter the field: they type it, or choose a country or the last day of its validity. */
  readonly kind: "text" | "country" | "expiry";
  /** The last part of the keys of the field's texts. */
  readonly label: string;
  /** The most characters that a text may have. */
  readonly maxLength?: number;
  /** The field's name in the passport of a cart's traveller. */
  readonly inCart: string;
  /** The value that is known of people whose details can be taken over. */
  readonly ofKnown?: (passport: LightLoginTraveler["passport"]) => string | undefined;
}

/**
 * The fields that people enter of their passports when they book, in the order of the form. A new field takes an entry here,
 * and its texts: then it is asked for, checked, sent and read back like the others.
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

/** A field of the passport with its name. */
export type NamedPassportField = {
  [Name in keyof Fields]: Fields[Name] &
    Pick<PassportField, "ofKnown" | "maxLength"> & { readonly name: Name };
}[keyof Fields];

export const passportFieldList = Object.entries(passportFields).map(([name, field]) => ({
  name,
  ...field,
})) as readonly NamedPassportField[];

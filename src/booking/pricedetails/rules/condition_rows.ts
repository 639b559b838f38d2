import * as v from "valibot";
import { formatBookingAmount } from "#/booking/model/amounts";
import {
  type FareConditionDetail,
  type FareConditionItem,
  PenaltyAmount,
} from "#/booking/model/fare_conditions";
import { currencyDecimals } from "#/booking/model/order_facts";
import { cityNameFor, type PlaceNames } from "#/booking/shared/flights/place_names";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";

// The engine says what holds for a fare in codes of three letters. In most of them, the first two say when (before or after
// departure, with or without a no-show), and the last one what: a fee, the lowest and the highest of some, a permission.

/** A line about a fare: the end of the key of a text, and what goes into it. */
export interface FareConditionRow {
  readonly key: string;
  readonly params: Readonly<Record<string, string>>;
}

export const ChangeSubSections = ["generalInformation", "revalidation", "reissuance"] as const;
export type ChangeSubSection = (typeof ChangeSubSections)[number];

type Codes = readonly string[];

const REFUND_CODES: Readonly<Record<string, Codes>> = {
  beforeDeparture: ["BDA", "BDT", "BDM", "BDX"],
  beforeDepartureNoShow: ["BNA", "BNT", "BNM", "BNX"],
  afterDeparture: ["ADA", "ADT", "ADM", "ADX"],
  afterDepartureNoShow: ["ANA", "ANT", "ANM", "ANX"],
};

/** The codes for a change. A reissued ticket costs the same codes as a refunded one. */
const CHANGE_CODES: Readonly<Record<string, Readonly<Record<ChangeSubSection, Codes>>>> = {
  beforeDeparture: {
    // Two codes don't begin like the others.
    generalInformation: ["BDV", "WAI"],
    revalidation: ["RVA", "BDC", "BDI", "BDU"],
    reissuance: REFUND_CODES.beforeDeparture ?? [],
  },
  beforeDepartureNoShow: {
    generalInformation: ["BNV", "BNW"],
    revalidation: ["BNR", "BNC", "BNI", "BNU"],
    reissuance: REFUND_CODES.beforeDepartureNoShow ?? [],
  },
  afterDeparture: {
    generalInformation: ["ADV", "ADW"],
    revalidation: ["ADR", "ADC", "ADI", "ADU"],
    reissuance: REFUND_CODES.afterDeparture ?? [],
  },
  afterDepartureNoShow: {
    generalInformation: ["ANV", "ANW"],
    revalidation: ["ANR", "ANC", "ANI", "ANU"],
    reissuance: REFUND_CODES.afterDepartureNoShow ?? [],
  },
};

/** The codes of the categories about the stay. Without codes, a category shows whatever there is. No others have texts. */
const STAY_CODES: Readonly<Record<string, Codes | undefined>> = {
  advancePurchase: ["LRD", "LTR", "LTD", "ERD", "ETD"],
  maximumStay: ["MSC", "MSP"],
  minimumStay: undefined,
};

const UNRESTRICTED = "ASS";

/** Codes that only say something together. */
const GATED_CODES = { fee: "FFT", guarantee: "GUA", highest: "MCF" };

/** The lines for what holds in general. */
export function buildGeneralInformationRows(item: FareConditionItem, names: PlaceNames): FareConditionRow[] {
  const { situation, category = "", details = [] } = item;
  if (situation) return [];
  return isUnrestricted(details)
    ? [plain(`${category}.${category}AllowedWithoutRestrictions`)]
    : rowsOf(item, details, names);
}

export function buildChangeRows(
  item: FareConditionItem,
  subSection: ChangeSubSection,
  names: PlaceNames,
): FareConditionRow[] {
  const details = detailsByCodes(item, CHANGE_CODES[item.situation ?? ""]?.[subSection]);
  if (!details.length && subSection !== "generalInformation")
    return [plain(`${item.category ?? ""}.noChangesAllowed`)];
  return rowsOf(item, details, names);
}

export function buildRefundRows(item: FareConditionItem, names: PlaceNames): FareConditionRow[] {
  const details = detailsByCodes(item, REFUND_CODES[item.situation ?? ""]);
  return details.length ? rowsOf(item, details, names) : [plain(`${item.category ?? ""}.noRefundAllowed`)];
}

/** The lines of "minimumStay", "maximumStay" and "advancePurchase". */
export function buildStayRows(item: FareConditionItem, names: PlaceNames): FareConditionRow[] {
  const { category = "", details: all = [] } = item;
  if (!Object.hasOwn(STAY_CODES, category)) return [];
  const codes = STAY_CODES[category];
  const details = codes ? detailsByCodes(item, codes) : all;
  return !details.length || isUnrestricted(all)
    ? [plain(`${category}.notRequired`)]
    : rowsOf(item, details, names);
}

const plain = (key: string): FareConditionRow => ({ key, params: {} });

const isUnrestricted = (details: readonly FareConditionDetail[]): boolean =>
  details.some(({ descriptionCode }) => descriptionCode === UNRESTRICTED);

const detailsByCodes = ({ details = [] }: FareConditionItem, codes: Codes = []): FareConditionDetail[] =>
  codes.flatMap((code) => details.filter(({ descriptionCode }) => descriptionCode === code));

const rowsOf = (
  item: FareConditionItem,
  details: readonly FareConditionDetail[],
  names: PlaceNames,
): FareConditionRow[] => details.flatMap((detail) => buildConditionRow(item, detail, names) ?? []);

/** The line for a detail, or nothing when it only completes another one. */
function buildConditionRow(
  { category = "", details = [] }: FareConditionItem,
  detail: FareConditionDetail,
  names: PlaceNames,
): FareConditionRow | undefined {
  const code = detail.descriptionCode ?? "";
  const params: Record<string, string> = {};
  let key = `${category}.${code}`;

  const date = findParameter(detail, "DateTimeTemplateParameter", "DateTemplateParameter");
  // The day as it is written, wherever the phone is.
  if (date) params.date = typeof date.value === "string" ? formatDay(date.value) : "";

  const place = findParameter(detail, "LocationCodeTemplateParameter");
  if (place) {
    key += ".location";
    params.location = typeof place.value === "string" ? cityNameFor(names, place.value) : "";
  }

  const statement = findParameter(detail, "BooleanTemplateParameter");
  if (statement) {
    const suffix = statementSuffix(code, statement.value, details);
    if (suffix === undefined) return undefined;
    key += suffix;
  }

  if (findParameter(detail, "AmountTemplateParameter")) {
    if (/[XU]$/.test(code)) return undefined;
    const amount = amountOf(detail);
    // Without an amount, nobody knows the fee.
    if (/[CT]$/.test(code) && amount && !amount.amount) key += ".free";
    const partner = partnerAmountCode(code);
    if (partner) {
      const highest = amountOf(details.find(({ descriptionCode }) => descriptionCode === partner));
      const range = rangeOf(amount, highest, names);
      key += `.${partner}.${range.kind}`;
      Object.assign(params, range.params);
    }
    params.price = formatConditionAmount(amount, names);
  }
  return { key, params };
}

const findParameter = ({ localizationParameters = [] }: FareConditionDetail, ...types: readonly string[]) =>
  localizationParameters.find(({ templateType = "" }) => types.includes(templateType));

const formatDay = (text: string): string =>
  formatDateWithPattern(parseApiDateTime(text, { stripZone: true }), "dd/MM/yyyy");

function statementSuffix(
  code: string,
  value: unknown,
  details: readonly FareConditionDetail[],
): string | undefined {
  const { fee, highest } = GATED_CODES;
  const codes = Object.values(GATED_CODES);
  if (!codes.includes(code)) return `.${word(value)}`;
  const isComplete = codes.every((one) => details.some(({ descriptionCode }) => descriptionCode === one));
  if (!isComplete || code === highest) return undefined;
  if (code === fee) return value === true ? ".true" : undefined;
  const other = details.find(({ descriptionCode }) => descriptionCode === highest);
  return `.${word(value)}.${highest}.${word(other && findParameter(other, "BooleanTemplateParameter")?.value)}`;
}

const word = (value: unknown): string => (typeof value === "boolean" ? String(value) : "null");

/** The code of the highest amount, for that of the lowest. */
function partnerAmountCode(code: string): string | undefined {
  if (code.endsWith("M")) return `${code.slice(0, -1)}X`;
  return code.endsWith("I") ? `${code.slice(0, -1)}U` : undefined;
}

function amountOf(detail: FareConditionDetail | undefined): PenaltyAmount | undefined {
  const parameter = detail && findParameter(detail, "AmountTemplateParameter");
  const read = v.safeParse(PenaltyAmount, parameter?.value);
  return read.success && read.output.amount !== undefined ? read.output : undefined;
}

function rangeOf(lowest: PenaltyAmount | undefined, highest: PenaltyAmount | undefined, names: PlaceNames) {
  if (!lowest && !highest) return { kind: "same", params: { min: "-" } };
  if (!lowest?.amount && !highest?.amount) return { kind: "free" };
  const min = formatConditionAmount(lowest, names);
  return lowest?.amount && lowest.amount === highest?.amount && lowest.currency === highest.currency
    ? { kind: "same", params: { min } }
    : { kind: "different", params: { min, max: formatConditionAmount(highest, names) } };
}

/** A fee as people read it: "GBP 120.00", and "-" for one that nobody knows. */
const formatConditionAmount = (amount: PenaltyAmount | undefined, { dictionaries }: PlaceNames): string =>
  amount
    ? formatBookingAmount(amount.amount, currencyDecimals(amount.currency, dictionaries), {
        currency: amount.currency,
      })
    : "-";

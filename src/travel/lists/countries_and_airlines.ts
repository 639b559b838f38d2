import * as v from "valibot";
import { isOutdated, refreshNow } from "#/core/config/refresh_rules";
import { parseRecord } from "#/core/http/decoding";
import { optionalList, optionalMap, optionalText } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { BookingApiError } from "#/travel/failures/engine_error";
import { refreshKept } from "./kept_item";

/** A country as travellers pick it: for a nationality, a passport or a phone number. */
export const BookingCountry = v.object({
  name: optionalText,
  dialingCode: optionalText,
  alpha2Code: optionalText,
  alpha3Code: optionalText,
});
export type BookingCountry = v.InferOutput<typeof BookingCountry>;

export const BookingAirline = v.object({ code: optionalText, name: optionalText });
export type BookingAirline = v.InferOutput<typeof BookingAirline>;

/** Lists of all kinds, kept as they came. */
export const StaticDataResponse = v.object({
  data: optionalMap(v.unknown()),
  errors: optionalList(BookingApiError),
  warnings: optionalList(BookingApiError),
});
export type StaticDataResponse = v.InferOutput<typeof StaticDataResponse>;

/** The lists that the app keeps: "COUNTRY_LIST", "AIRLINE_CODE_LIST" and more, each to be read by itself. */
export const CachedStaticData = v.object({ data: optionalMap(v.unknown()) });
export type CachedStaticData = v.InferOutput<typeof CachedStaticData>;

/** Lists with at least one entry. Without a single one, an answer is none: the phone would keep it for long. */
export const AnyStaticLists = v.pipe(
  CachedStaticData,
  v.check(({ data = {} }) => Object.values(data).some((list) => Array.isArray(list) && list.length > 0)),
);

const staticLists = localEntry("phone", "dsp_static_data", AnyStaticLists);

// Booking and check-in each have their own call for the same lists.

/** Brings the lists up to date, and goes to the network only when they are missing or their refresh is due. */
export const refreshStaticLists = (
  fetch: (signal?: AbortSignal) => Promise<CachedStaticData | undefined>,
  signal?: AbortSignal,
): Promise<void> => refreshKept({ entry: staticLists, fetch }, signal);

/** Fetches the lists for those who are content with any that are there, in the app's language if possible. */
export async function loadMissingStaticLists(fetch: () => Promise<StaticDataResponse>): Promise<void> {
  const { name } = staticLists;
  const isThere = staticLists.read() !== undefined;
  if (isThere && !isOutdated(name)) return;
  const refresh = async () => staticLists.write(parseRecord(AnyStaticLists, await fetch()));
  await refreshNow(name, refresh).catch((error) => {
    if (!isThere) throw error;
    logDebug("Countries and airlines keep their names", error);
  });
}

// The countries that travellers can pick. Each call reads the whole list anew, so pages keep what they were given.
export const readBookingCountries = () => readStaticList("COUNTRY_LIST", BookingCountry);
export const readBookingAirlines = () => readStaticList("AIRLINE_CODE_LIST", BookingAirline);
/** All lists by name, as they came: "DOCUMENT_TYPE_LIST" and whatever else the airline's forms name. */
export const readStaticLists = (): Readonly<Record<string, unknown>> => staticLists.read()?.data ?? {};

/** One list of a record. A wrong entry costs only itself. */
function readStaticList<Item>(name: string, record: v.GenericSchema<unknown, Item>): readonly Item[] {
  const list = readStaticLists()[name];
  if (!Array.isArray(list)) return [];
  return list.flatMap((item) => {
    const { success, output } = v.safeParse(record, item);
    return success ? [output] : [];
  });
}

/** The name of a country. Names in the language of the booking, by two-letter code, come first. */
export const countryLabel = (
  { alpha2Code = "", name = "" }: BookingCountry,
  names: ReadonlyMap<string, string>,
): string => names.get(alpha2Code) ?? name;

import * as v from "valibot";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { readCall } from "#/booking/engine/read_call";
import { type FareAttributeData, FareAttributeResponse } from "#/booking/model/fare_attributes";
import {
  BookingAirline,
  BookingCountry,
  CachedStaticData,
  FrequentFlyerProgramListResponse,
  type FrequentFlyerProgramOption,
  type PassengerTitle,
  PassengerTitleListResponse,
  type StaticDataResponse,
} from "#/booking/model/static_lists";
import { refreshNow } from "#/core/config/refresh_rules";
import { parseRecord } from "#/core/http/decoding";
import { localEntry } from "#/core/store/local_entry";
import { type KeptItem, refreshKept } from "./kept_item";

/** A list without data is none: "The service is busy" can come as a success, too. */
const withData = <Answer extends { readonly data?: unknown }>(record: v.GenericSchema<unknown, Answer>) =>
  v.pipe(
    record,
    v.check(({ data }) => data !== undefined),
  );

function keptList<Answer extends { readonly data?: unknown }>(
  key: string,
  record: v.GenericSchema<unknown, Answer>,
  address: string,
  headers: Readonly<Record<string, string>> = {},
): KeptItem<Answer> {
  const entry = localEntry("phone", key, withData(record));
  const call = readCall(address, entry.schema, { headers });
  return { entry, fetch: (signal) => call(getBookingApiService(), signal) };
}

/** Without a single list, these are none. */
const AnyStaticLists = v.pipe(
  CachedStaticData,
  v.check(({ data = {} }) => Object.values(data).some(Array.isArray)),
);

const staticData = keptList("dsp_static_data", AnyStaticLists, EngineAddresses.staticData);

const titles = keptList("dsp_static_pax_titles", PassengerTitleListResponse, EngineAddresses.passengerTitles);

const programmes = keptList(
  "dsp_static_frequent_flyers",
  FrequentFlyerProgramListResponse,
  EngineAddresses.frequentFlyerProgrammes,
);

const fareAttributes = keptList(
  "dsp_static_fare_attribute",
  FareAttributeResponse,
  EngineAddresses.fareAttributes,
  { "disable-log": "false" },
);

// Every booking begins with these. Each goes to the network only when its list is missing or its refresh is due.
export const loadBookingStaticData = (signal?: AbortSignal) => refreshKept(staticData, signal);
export const loadPassengerTitles = (signal?: AbortSignal) => refreshKept(titles, signal);
export const loadFrequentFlyerProgrammes = (signal?: AbortSignal) => refreshKept(programmes, signal);
export const loadFareAttributes = (signal?: AbortSignal) => refreshKept(fareAttributes, signal);

/** Check-in has its own call for the same lists, and is content with any that are there. */
export async function loadCheckInStaticData(fetch: () => Promise<StaticDataResponse>): Promise<void> {
  const { entry } = staticData;
  if (entry.read()) return;
  await refreshNow(entry.name, async () => entry.write(parseRecord(entry.schema, await fetch())));
}

// Each call reads the whole list anew, so pages keep what they were given.
export const readBookingCountries = () => readStaticList("COUNTRY_LIST", BookingCountry);
export const readBookingAirlines = () => readStaticList("AIRLINE_CODE_LIST", BookingAirline);
/** All of them by name, as they came: "DOCUMENT_TYPE_LIST" and whatever else the airline's forms name. */
export const readStaticLists = (): Readonly<Record<string, unknown>> => staticData.entry.read()?.data ?? {};

/** A wrong entry costs only itself. */
function readStaticList<Item>(name: string, record: v.GenericSchema<unknown, Item>): readonly Item[] {
  const list = readStaticLists()[name];
  if (!Array.isArray(list)) return [];
  return list.flatMap((item) => {
    const { success, output } = v.safeParse(record, item);
    return success ? [output] : [];
  });
}

export const readPassengerTitles = (): readonly PassengerTitle[] => titles.entry.read()?.data?.titles ?? [];

export const readFrequentFlyerProgrammes = (): readonly FrequentFlyerProgramOption[] =>
  programmes.entry.read()?.data?.airlines ?? [];

export const readFareAttributes = (): FareAttributeData => fareAttributes.entry.read()?.data ?? {};

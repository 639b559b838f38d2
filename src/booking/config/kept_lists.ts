import * as v from "valibot";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { readCall } from "#/booking/engine/read_call";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { type FareAttributeData, FareAttributeResponse } from "#/booking/model/fare_attributes";
import {
  FrequentFlyerProgramListResponse,
  type FrequentFlyerProgramOption,
  type PassengerTitle,
  PassengerTitleListResponse,
} from "#/booking/model/titles_and_programmes";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { AnyStaticLists, refreshStaticLists } from "#/travel/lists/countries_and_airlines";
import { type KeptItem, refreshKept } from "#/travel/lists/kept_item";

/** A list that can't be empty. The phone keeps it for long: without entries, people could choose no title, and book nothing. */
const filled = <Answer extends { readonly data: object }>(record: v.GenericSchema<unknown, Answer>) =>
  v.pipe(
    record,
    v.check(({ data }) => Object.values(data).some((items) => Object.keys(items ?? {}).length > 0)),
  );

function keptList<Answer extends { readonly data: object }>(
  key: string,
  record: v.GenericSchema<unknown, Answer>,
  address: string,
  headers: Readonly<Record<string, string>> = {},
): KeptItem<Answer> {
  const entry = localEntry("phone", key, filled(record));
  const call = readCall(address, entry.schema, { headers });
  return { entry, fetch: (signal) => call(getBookingApiService(), signal) };
}

const fetchStaticLists = readCall(EngineAddresses.staticData, AnyStaticLists);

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

// Loads the lists with which every booking begins. Each goes to the network only when it is missing or its refresh is due.
export const loadBookingStaticData = (signal?: AbortSignal) =>
  refreshStaticLists((ended) => fetchStaticLists(getBookingApiService(), ended), signal);
export const loadPassengerTitles = (signal?: AbortSignal) => refreshKept(titles, signal);
export const loadFrequentFlyerProgrammes = (signal?: AbortSignal) => refreshKept(programmes, signal);
export const loadFareAttributes = (signal?: AbortSignal) => refreshKept(fareAttributes, signal);

const haveAskedForFares = new WeakSet<BookingStateDataProvider>();

/** Fetches the list of fares once more for a booking that is offered some that it lacks: the airline has added them since. */
export async function learnNewFares(
  booking: BookingStateDataProvider,
  offered: BookingDictionaries | undefined,
  signal: AbortSignal,
): Promise<void> {
  const known = booking.fareAttributes?.fareFamilies ?? {};
  const isNew = (code: string) => !Object.hasOwn(known, code);
  if (haveAskedForFares.has(booking) || !Object.keys(offered?.fareFamilyWithServices ?? {}).some(isNew))
    return;
  haveAskedForFares.add(booking);
  try {
    await refreshKept(fareAttributes, signal, true);
    booking.fareAttributes = readFareAttributes();
  } catch (error) {
    if (!signal.aborted) logDebug("New fares have the names of their cabins", error);
  }
}

export const readPassengerTitles = (): readonly PassengerTitle[] => titles.entry.read()?.data.titles ?? [];

export const readFrequentFlyerProgrammes = (): readonly FrequentFlyerProgramOption[] =>
  programmes.entry.read()?.data.airlines ?? [];

export const readFareAttributes = (): FareAttributeData => fareAttributes.entry.read()?.data ?? {};

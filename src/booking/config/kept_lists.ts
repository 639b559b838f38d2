import type * as v from "valibot";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { readCall } from "#/booking/engine/read_call";
import { type FareAttributeData, FareAttributeResponse } from "#/booking/model/fare_attributes";
import {
  type BookingAirline,
  type BookingCountry,
  CachedStaticData,
  FrequentFlyerProgramListResponse,
  type FrequentFlyerProgramOption,
  type PassengerTitle,
  PassengerTitleListResponse,
  StaticDataResponse,
} from "#/booking/model/static_lists";
import { writeRecord } from "#/core/records";
import { isKept, type KeptItem, keep, readKept, refreshKept } from "./kept_item";

/** Kept in the form that the answer's record writes. */
const fetchWritten =
  <Answer>(
    address: string,
    schema: v.GenericSchema<unknown, Answer>,
    headers: Readonly<Record<string, string>> = {},
  ): KeptItem<v.GenericSchema>["fetch"] =>
  async (signal) => {
    const answer = await readCall(address, schema, { headers })(getBookingApiService(), signal);
    return answer && writeRecord(schema, answer);
  };

const staticData = {
  key: "dsp_static_data",
  schema: CachedStaticData,
  fetch: fetchWritten(EngineAddresses.staticData, StaticDataResponse),
};

const titles = {
  key: "dsp_static_pax_titles",
  schema: PassengerTitleListResponse,
  fetch: fetchWritten(EngineAddresses.passengerTitles, PassengerTitleListResponse),
};

const programmes = {
  key: "dsp_static_frequent_flyers",
  schema: FrequentFlyerProgramListResponse,
  fetch: fetchWritten(EngineAddresses.frequentFlyerProgrammes, FrequentFlyerProgramListResponse),
};

const fareAttributes = {
  key: "dsp_static_fare_attribute",
  schema: FareAttributeResponse,
  fetch: fetchWritten(EngineAddresses.fareAttributes, FareAttributeResponse, { "disable-log": "false" }),
};

// Every booking begins with these. Each goes to the network only when its list is missing or its refresh is due.
export const loadBookingStaticData = (signal?: AbortSignal) => refreshKept(staticData, signal);
export const loadPassengerTitles = (signal?: AbortSignal) => refreshKept(titles, signal);
export const loadFrequentFlyerProgrammes = (signal?: AbortSignal) => refreshKept(programmes, signal);
export const loadFareAttributes = (signal?: AbortSignal) => refreshKept(fareAttributes, signal);

/** Check-in has its own call for the same lists, and is content with any that are there. */
export async function loadCheckInStaticData(fetch: () => Promise<StaticDataResponse>): Promise<void> {
  const time = new Date();
  if (!isKept(staticData)) await keep(staticData.key, writeRecord(StaticDataResponse, await fetch()), time);
}

export const readBookingCountries = (): readonly BookingCountry[] =>
  readKept(staticData)?.data?.COUNTRY_LIST ?? [];

export const readBookingAirlines = (): readonly BookingAirline[] =>
  readKept(staticData)?.data?.AIRLINE_CODE_LIST ?? [];

export const readPassengerTitles = (): readonly PassengerTitle[] => readKept(titles)?.data?.titles ?? [];

export const readFrequentFlyerProgrammes = (): readonly FrequentFlyerProgramOption[] =>
  readKept(programmes)?.data?.airlines ?? [];

export const readFareAttributes = (): FareAttributeData => readKept(fareAttributes)?.data ?? {};

import { AppInfo } from "#/core/app_info";
import { readEncryptionPairs } from "#/core/config/legacy_encryption";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { settings } from "#/core/settings";
import { readChosenCountry } from "#/core/store/chosen_country";
import { appNavigator } from "#/toolkit/navigator";
import { currentLocale, translate } from "#/toolkit/translations";
import { codeOfTripType, type TripType } from "#/travel/lists/trip_types";
import { portalLanguageForLocale } from "./portal_parameters";

/** The address of the portal's page with its own parameters, such as its code for the app. */
const TIMETABLE: string =
  import.meta.env.AIRLINE_TIMETABLE ??
  `${settings.webSite}/booking/timetable?SITE=${settings.legacySiteCode}&EMBEDDED_TRANSACTION=TimeTable&EXTERNAL_ID=APP`;

interface TimetableSearch {
  readonly tripType: TripType;
  readonly origin?: string | undefined;
  readonly destination?: string | undefined;
  readonly departure?: CalendarDay | undefined;
  readonly return?: CalendarDay | undefined;
}

/** Shows when flights leave, on a page of the web booking. */
export async function openScheduleTimetable(search: TimetableSearch): Promise<void> {
  const url = new URL(TIMETABLE);
  const parameters = { ...scheduleParameters(search), ...(await readEncryptionPairs()) };
  for (const [name, value] of Object.entries(parameters)) {
    if (value !== undefined) url.searchParams.set(name, value);
  }
  const args = {
    url: url.href,
    title: translate("flight_schedule_title"),
    "aep-content": appNavigator.factsOf("/flight_schedule").tracking?.section,
  };
  void appNavigator.open("/webview", args);
}

const scheduleParameters = (search: TimetableSearch) => ({
  COUNTRY_SITE: readChosenCountry().Code?.toUpperCase() ?? "",
  LANGUAGE: portalLanguageForLocale(currentLocale()),
  RODEV: AppInfo.version,
  TRIP_TYPE: codeOfTripType(search.tripType),
  B_ANY_TIME: "TRUE",
  E_ANY_TIME: "TRUE",
  B_DATE: noonOf(search.departure),
  E_DATE: noonOf(search.return),
  B_LOCATION: search.origin || undefined,
  E_LOCATION: search.destination || undefined,
});

const noonOf = (date: CalendarDay | undefined) => date && `${date.replaceAll("-", "")}1200`;

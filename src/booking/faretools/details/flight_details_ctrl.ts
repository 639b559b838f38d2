import { observable } from "mobx";
import type { AirBound } from "#/booking/model/air_bound";
import type { PlaceNames } from "#/booking/shared/flights/place_names";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import type { RouteArguments } from "#/toolkit/routes";

/** A look at the flights of a journey. All there is to know comes with it. */
export class FlightDetailsCtrl extends BaseCtrl {
  readonly bounds: readonly AirBound[];
  readonly places: PlaceNames;
  readonly session: BookingSessionLocale;
  /** The position of the bound in sight. */
  @observable accessor selected = 0;

  constructor(details: RouteArguments["/booking_flight_detail"]) {
    super();
    const { data, airportDictionary, sessionLanguage, sessionCountry } = details;
    this.bounds = data.bounds;
    this.places = { airports: airportDictionary, dictionaries: data.dictionaries };
    this.session = { language: sessionLanguage, country: sessionCountry };
  }
}

import type * as v from "valibot";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { readCall } from "#/booking/engine/read_call";
import { fillPath } from "#/core/addresses";
import { CartSummaryPageConfigResponse } from "./cart_summary_page_config";
import { ConfirmationPageConfigResponse } from "./confirmation_page_config";
import { ExtraServicePageConfigResponse } from "./extra_service_page_config";
import { FlightSelectionPageConfigResponse } from "./flight_selection_page_config";
import { PassengerPageConfigResponse } from "./passenger_page_config";
import { PaymentPageConfigResponse } from "./payment_page_config";
import { TripSummaryPageConfigResponse } from "./trip_summary_page_config";

// Each page fetches its own configuration anew whenever it starts, so the airline can change texts and switch sections off at
// once.

// Without a configuration, a page shows what it always does.

const pageConfig = <Answer>(page: string, decoder: v.GenericSchema<unknown, Answer>) =>
  readCall<Answer | undefined>(fillPath(EngineAddresses.pageConfig, page), decoder, {
    emptyResult: undefined,
  });

export const fetchFlightSelectionPageConfig = pageConfig(
  "flight-selection",
  FlightSelectionPageConfigResponse,
);
export const fetchPassengerPageConfig = pageConfig("passenger", PassengerPageConfigResponse);
export const fetchTripSummaryPageConfig = pageConfig("trip-summary", TripSummaryPageConfigResponse);
export const fetchPaymentPageConfig = pageConfig("payment", PaymentPageConfigResponse);
export const fetchExtraServicePageConfig = pageConfig("extra-service", ExtraServicePageConfigResponse);
export const fetchConfirmationPageConfig = pageConfig("confirmation", ConfirmationPageConfigResponse);
export const fetchCartSummaryPageConfig = pageConfig("cart-summary", CartSummaryPageConfigResponse);

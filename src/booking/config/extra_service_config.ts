import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchStaticExtraServiceConfig } from "#/booking/engine/offer_calls";
import type { ExtraServiceConfigResponse } from "#/booking/model/extra_service_config";

/** How the app shows the extras of a booking: what the booking knows already, or else the airline's answer, kept there. */
export async function loadExtraServiceConfig(
  booking: BookingStateDataProvider,
  signal?: AbortSignal,
): Promise<ExtraServiceConfigResponse> {
  if (booking.extraServiceConfig) return booking.extraServiceConfig;
  const config = await fetchStaticExtraServiceConfig(
    getBookingApiService(() => booking),
    signal,
  );
  if (!config) throw new Error("retrieve service extra AR response is empty");
  booking.extraServiceConfig = config;
  return config;
}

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
  // An answer without extras isn't kept: the booking would have none until its end.
  if (!Object.keys(config.data.categories ?? {}).length) throw new Error("No extras are configured");
  booking.extraServiceConfig = config;
  return config;
}

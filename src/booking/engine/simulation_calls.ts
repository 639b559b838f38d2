import { BookingSimulationResponse } from "#/booking/model/entry_request";
import { fillPath } from "#/core/addresses";
import { getBookingApiService } from "./booking_service";
import { EngineAddresses } from "./engine_addresses";

/** A prepared search. Its id may come from an app link, which anybody can send. */
export async function loadBookingSimulation(
  simulationId: string,
  signal?: AbortSignal,
): Promise<BookingSimulationResponse> {
  if (!simulationId) throw new Error("There is no simulation without an id");
  const address = fillPath(EngineAddresses.simulation, simulationId);
  return (await getBookingApiService().call(address, { decoder: BookingSimulationResponse, signal })).body;
}

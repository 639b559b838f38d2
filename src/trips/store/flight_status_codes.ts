/** How a flight can stand, as the flight status service says it, with the key of its label. Other codes have no label. */
export const flightStatusLabels = {
  "ON-TIME": "flight_status_on_time",
  ARRIVED: "flight_status_arrived",
  DEPART: "flight_status_departed",
  RETURNED: "flight_status_returned",
  CANCELLED: "flight_status_cancelled",
  RETIMED: "flight_status_retimed",
  DELAYED: "flight_status_delayed",
  "RE-ROUTED": "flight_status_rerouted",
  DIVERTED: "flight_status_diverted",
} as const;

export type FlightStatusCode = keyof typeof flightStatusLabels;

export const isFlightStatusCode = (code: string | undefined): code is FlightStatusCode =>
  code !== undefined && Object.hasOwn(flightStatusLabels, code);

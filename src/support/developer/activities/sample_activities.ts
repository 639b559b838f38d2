import type { LiveActivity } from "#/platform/live_activities";

const flight = {
  flightStatus: "On Time",
  flightNumber: "ZQ 001",
  flightDuration: "12h 45m (Non stop)",
  departureOND: "QVZ",
  arrivalOND: "LHR",
  departureDate: "Sat, 29 Oct 2024",
  departureTime: "14:55",
  arrivalDate: "Sun, 30 Oct 2024",
  arrivalTime: "5:55",
};

export const checkInOpen: LiveActivity = {
  ...flight,
  activityType: "checkInOpen",
  flightStatusColorHex: "#1DB36E",
  activityAction: "Check-in closes:",
  activityMessage: "13:40, 29 Oct 2024",
  activityValue: "13:40",
  lastUpdatedAt: "Last updated: 13:26, 29 Oct 2024",
};

export const boardingOpen: LiveActivity = {
  ...flight,
  activityType: "boardingOpen",
  activityMessage: "Boarding close at 14:30, proceed to Gate C36",
  activityValue: "14:30",
  boardingGate: "C36",
  lastUpdatedAt: "Last updated  at 13:26,  29 Oct 2024",
};

export const boardingGateInfo: LiveActivity = {
  ...boardingOpen,
  activityType: "boardingGateInfo",
  activityMessage: "Boarding Gate C36",
  activityValue: "",
};

import { isObject } from "#/core/records";
import { getMemberFeature } from "./member_feature";

/** Whose flights the current user can check in for. Views that ask follow a new tier and a new configuration. */
export function checkInEligibleAirlines(): readonly string[] {
  const airlines = getMemberFeature("checkin_eligible_airlines")?.data?.airlines;
  const codes = Array.isArray(airlines) ? airlines.map((airline) => isObject(airline) && airline.code) : [];
  return [...codes.filter((code) => typeof code === "string"), "ZQ"];
}

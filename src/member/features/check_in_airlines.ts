import { computed } from "mobx";
import { isObject } from "#/core/records";
import { getMemberFeature } from "./member_feature";

/** The codes of the airlines, kept at hand since each card of a trip asks for them. */
const airlines = computed(
  () => {
    const airlines = getMemberFeature("checkin_eligible_airlines")?.data?.airlines;
    const codes = Array.isArray(airlines) ? airlines.map((airline) => isObject(airline) && airline.code) : [];
    return [...codes.filter((code) => typeof code === "string"), "ZQ"];
  },
  { keepAlive: true },
);

/** Whose flights the current user can check in for. Views that ask follow a new tier and a new configuration. */
export const checkInEligibleAirlines = (): readonly string[] => airlines.get();

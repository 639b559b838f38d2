import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** The steps of checking in, in their order. Reports know them by these names, too. */
export const CheckInFlowStep = enumeration("CheckInFlowStep", "pax_information", "extra_services");
export type CheckInFlowStep = ValueOf<typeof CheckInFlowStep>;

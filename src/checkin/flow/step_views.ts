import type { ComponentType } from "react";
import { loadOnce } from "#/toolkit/load_once";
import type { CheckInFlowStep } from "./check_in_flow_steps";

/** The views of the steps. Each draws itself in a `CheckInFlowFrame`, and leads on by the `CheckInFlowCtrl`. */
export const stepViews: Readonly<Record<CheckInFlowStep, () => Promise<{ default: ComponentType }>>> = {
  pax_information: loadOnce(() => import("./passengers/passenger_information")),
  extra_services: loadOnce(() => import("#/checkin/extras/extra_services_step_view")),
};

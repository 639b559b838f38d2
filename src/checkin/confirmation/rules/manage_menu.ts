import { canCancelCheckIn } from "#/checkin/journeys/rules/manage_options";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { allowsExtras } from "./confirmation_notice";

export type ManageCheckInKind = "information" | "seats" | "extras" | "cancel";

/** What people can still change after checking in. Title and description are keys of its texts. */
export interface ManageCheckInMenuItem {
  readonly kind: ManageCheckInKind;
  readonly icon: string;
  readonly title: string;
  readonly description: string;
}

const ITEMS: readonly ManageCheckInMenuItem[] = [
  {
    kind: "information",
    icon: "ci_ic_info_circle",
    title: "check_in_confirmation_update_info_heading",
    description: "check_in_confirmation_update_info_desc",
  },
  {
    kind: "seats",
    icon: "ci_ic_seat_airline",
    title: "check_in_confirmation_change_seat_heading",
    description: "check_in_confirmation_change_seat_desc",
  },
  {
    kind: "extras",
    icon: "ci_ic_bell_concierge",
    title: "check_in_confirmation_extra_services_heading",
    description: "check_in_confirmation_extra_services_desc",
  },
  {
    kind: "cancel",
    icon: "icon_close",
    title: "check_in_confirmation_cancel_check_in_heading",
    description: "check_in_confirmation_cancel_check_in_desc",
  },
];

/** The entries of the menu below. Without a journey, nobody knows what isn't possible any more. */
export function manageMenuItems(
  journey: CheckInJourney | undefined,
  now: number,
): readonly ManageCheckInMenuItem[] {
  if (!journey) return ITEMS;
  const hidden = new Set<ManageCheckInKind>();
  if (!allowsExtras(journey)) hidden.add("seats").add("extras");
  if (!canCancelCheckIn(journey, now)) hidden.add("cancel");
  return ITEMS.filter(({ kind }) => !hidden.has(kind));
}

import { formatParsedDateText } from "#/core/dates/date_texts";
import { shortNameOf } from "#/core/people_names";
import texts from "#/loyalty/nominees/nominee_built_in_texts";
import { type Nominee, NomineeStatus, type Sponsor } from "#/loyalty/nominees/records/nominees";
import { addBuiltInTexts, translate } from "#/toolkit/translations";

addBuiltInTexts(texts);

/** What a card says at its top. */
export interface StatusBadge {
  readonly label: string;
  /** The name of a colour token. */
  readonly colour: string;
}

const isOn: StatusBadge = { label: "nominee_status_active", colour: "semantic1.base" };
const isOff: StatusBadge = { label: "nominee_status_deactivated", colour: "neutral2.udark" };

const nomineeBadges: Readonly<Record<NomineeStatus, StatusBadge>> = {
  activated: isOn,
  deactivated: isOff,
  closed: { label: "nominee_status_closed", colour: "semantic4.base" },
  created: { label: "nominee_status_created", colour: "primary1.light" },
};

/** The badge of a nominee. Nothing for a status that the app doesn't know. */
export function nomineeBadge(status: string | undefined): StatusBadge | undefined {
  const known = NomineeStatus.byName(status);
  return known && nomineeBadges[known];
}

export function contributorBadge(status: string | undefined): StatusBadge | undefined {
  if (status === "active") return isOn;
  return status === "inactive" ? isOff : undefined;
}

/** Whether somebody is shown in the lists. Only those are who can get points, or could if they were switched on. */
export const isListed = ({ status }: Sponsor): boolean => status === "activated" || status === "deactivated";

/** A nominee's name with the membership number, since two nominees can have the same name. */
export const nameWithNumber = (nominee: Nominee): string =>
  [shortNameOf(nominee), nominee.peloraId].filter(Boolean).join(" · ");

/** The text that says from when to when something holds. The airline's sentence has a place for both dates. */
export function validityText(
  { startDate, endDate }: Pick<Sponsor, "startDate" | "endDate">,
  pattern: string,
): string {
  const [start, end] = [formatParsedDateText(startDate, pattern), formatParsedDateText(endDate, pattern)];
  if (start && end) return translate("nominee_valid_label", { startDate: start, endDate: end });
  if (start) return translate("nominee_valid_from", { startDate: start });
  return end && translate("nominee_valid_until", { endDate: end });
}

import { formatParsedDateText } from "#/core/dates/date_texts";
import { shortNameOf } from "#/core/people_names";
import { type Nominee, NomineeStatus, type Sponsor } from "#/loyalty/nominees/records/nominees";
import { translate } from "#/toolkit/translations";

/** What a card says at its top. */
export interface StatusBadge {
  readonly label: string;
  /** A token. */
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

/** Nothing for a status that the app doesn't know. */
export function nomineeBadge(status: string | undefined): StatusBadge | undefined {
  const known = NomineeStatus.byName(status);
  return known && nomineeBadges[known];
}

export function contributorBadge(status: string | undefined): StatusBadge | undefined {
  if (status === "active") return isOn;
  return status === "inactive" ? isOff : undefined;
}

/** Only those can get points, or could if they were switched on. */
export const isListed = ({ status }: Sponsor): boolean => status === "activated" || status === "deactivated";

/** Two nominees can have the same name. */
export const nameWithNumber = (nominee: Nominee): string =>
  [shortNameOf(nominee), nominee.peloraId].filter(Boolean).join(" · ");

export const validityText = (
  { startDate, endDate }: Pick<Sponsor, "startDate" | "endDate">,
  pattern: string,
): string =>
  translate("nominee_valid_label", {
    startDate: formatParsedDateText(startDate, pattern),
    endDate: formatParsedDateText(endDate, pattern),
  });

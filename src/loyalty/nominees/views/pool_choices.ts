import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import {
  contributions,
  NomineeRelationship,
  relationships,
} from "#/loyalty/nominees/records/nominee_requests";
import { translate } from "#/toolkit/translations";

export const relationshipText = (relationship: NomineeRelationship): string =>
  translate(relationships[relationship].label);

/** What the airline says of a contributor, in people's language if the app knows it. */
export const sentRelationshipText = (sent: string | undefined): string | undefined => {
  const known = NomineeRelationship.values.find((relationship) => relationships[relationship].value === sent);
  return known ? relationshipText(known) : sent;
};

/**
 * Lets people choose a relationship or, by `pickContribution`, a part of their points. Titles are the keys of texts. Both
 * answer nothing when people close the sheet.
 */
export const pickRelationship = (title: string, selected: NomineeRelationship, height = 0.3) =>
  showOptionSheet({
    title: translate(title),
    handle: "Relationship Bottom Sheet",
    items: NomineeRelationship.values,
    optionOf: (relationship) => ({ id: relationship, label: relationshipText(relationship) }),
    selected,
    sheet: { height },
  });

export const pickContribution = (title: string, selected: number, height = 0.55) =>
  showOptionSheet<number>({
    title: translate(title),
    handle: "Contribution Bottom Sheet",
    items: contributions,
    optionOf: (percentage) => ({ id: percentage, label: String(percentage) }),
    selected,
    sheet: { height },
  });

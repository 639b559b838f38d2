import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { initialsOfText } from "#/core/people_names";
import { cssColor } from "#/design/base/pictures/css_values";
import { withColon } from "#/design/base/texts/with_colon";
import styles from "./traveller_row.module.css";

/** Tokens of the ground and the initials of an avatar, by a traveller's place in the list. */
const passengerAvatarSchemes = [
  { ground: "primary1.exlight", initials: "primary1.dark" },
  { ground: "secondary2.exlight", initials: "secondary2.base" },
  { ground: "semantic3.light", initials: "secondary3.base" },
  { ground: "semantic3.light", initials: "semantic3.base" },
  { ground: "secondary2.exlight", initials: "secondary2.light" },
  { ground: "secondary1.ulight", initials: "primary1.light" },
] as const;

export interface TravellerDetail {
  readonly label: string;
  readonly value: string;
}

interface Props {
  /** The place in the list, from 0. */
  place: number;
  /** The name with its title, if there is one; or what stands for a name that isn't known yet, such as "Adult 1". */
  name: string;
  /** The initials. Without them, those of the first two words of the name. */
  initials?: string;
  /** With whom an infant travels: "travelling with Ada Marsh". */
  companion?: string | undefined;
  /** The type of traveller: "Adult". */
  type?: string | undefined;
  /** Further lines, such as a tag or a ticket number. */
  children?: ReactNode;
  /** What else is known of the traveller, such as their passport, in a box below. */
  details?: readonly TravellerDetail[];
  /** What stands at the end, such as an arrow. */
  trailing?: ReactNode;
  /** Makes the whole row a button. */
  onTap?: () => unknown;
}

/** One of the people of a booking, in a list of them. */
export const TravellerRow = observer(function TravellerRow(traveller: Props) {
  const { place, name, companion, type, children, details = [], trailing, onTap } = traveller;
  const content = (
    <>
      <TravellerAvatar place={place} initials={traveller.initials || initialsOfText(name)} />
      <span className={styles.rest}>
        <span className={styles.lines}>
          <span className={styles.name}>
            {name}
            {companion && <span className={styles.companion}> ({companion})</span>}
          </span>
          {type && <span className={styles.type}>{type}</span>}
          {children}
        </span>
        {trailing}
      </span>
      {details.length > 0 && (
        <dl className={styles.details}>
          {details.map(({ label, value }) => (
            <div key={label}>
              <dt>{withColon(label)}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
      )}
    </>
  );
  if (!onTap) return <div className={styles.row}>{content}</div>;
  return (
    <button type="button" className={styles.row} onClick={onTap}>
      {content}
    </button>
  );
});

/** The initials of one of the people, in a colour of their own. */
export const TravellerAvatar = observer(function TravellerAvatar({
  place,
  initials,
}: {
  place: number;
  initials: string;
}) {
  const scheme = passengerAvatarSchemes[place % passengerAvatarSchemes.length];
  const colors = {
    "--ground": scheme && cssColor(scheme.ground),
    "--initials": scheme && cssColor(scheme.initials),
  } as CSSProperties;
  return (
    <span className={styles.avatar} style={colors} aria-hidden>
      {initials}
    </span>
  );
});

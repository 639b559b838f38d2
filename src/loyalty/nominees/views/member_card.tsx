import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TagChip } from "#/design/base/panels/tag_chip";
import { FooterCard } from "#/design/cards/content/footer_card";
import type { StatusBadge } from "#/loyalty/nominees/rules/nominee_status";
import { translate } from "#/toolkit/translations";
import styles from "./member_card.module.css";

interface Props {
  /** What a screen reader calls the card. */
  label: string;
  badge: StatusBadge | undefined;
  /** What can be done with this member, opposite the badge. */
  action?: ReactNode;
  /** The facts on the card, as some `CardFact`s. */
  children: ReactNode;
  footer: string;
  footerColor: string;
}

/** A nominee, a sponsor, or somebody who gives to a pool. */
export const MemberCard = observer(function MemberCard(card: Props) {
  const { badge } = card;
  return (
    <FooterCard
      width="100%"
      label={card.label}
      background="neutral2.ulight"
      borderColor="neutral2.light"
      footerColor={card.footerColor}
      footerStyle={{ type: "b3bk", color: "neutral1.base" }}
      footerText={card.footer}
      header={
        <div className={styles.header}>
          {badge && (
            <TagChip
              text={translate(badge.label)}
              backgroundColor={badge.colour}
              textStyle={{ type: "b3bk", color: "neutral1.base" }}
            />
          )}
          {card.action && <span className={styles.action}>{card.action}</span>}
        </div>
      }
      body={<dl className={styles.facts}>{card.children}</dl>}
    />
  );
});

export const CardFact = observer(function CardFact(fact: {
  label: string;
  /** Whether the fact is as wide as the card. */
  isWide?: boolean;
  children: ReactNode;
}) {
  return (
    <div data-wide={fact.isWide}>
      <dt>{fact.label}</dt>
      <dd>{fact.children}</dd>
    </div>
  );
});

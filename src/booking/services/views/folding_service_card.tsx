import { observer } from "mobx-react-lite";
import type { ComponentProps, ReactNode } from "react";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { DiscountTag } from "./discount_tag";
import styles from "./folding_service_card.module.css";

interface Props {
  /** The name under which the page remembers whether the card is open. */
  panelKey: string;
  title: string;
  discount?: ComponentProps<typeof DiscountTag>;
  children: ReactNode;
}

/** A card for a direction, a flight or a passenger. It begins open. */
export const FoldingServiceCard = observer(function FoldingServiceCard(card: Props) {
  return (
    <article className={styles.card} aria-label={card.title}>
      <ExpandablePanel
        panelKey={card.panelKey}
        initiallyExpanded
        headerPadding="0 0 8px"
        titleBuilder={() => (
          <span className={styles.title}>
            <b>{card.title}</b>
            {card.discount && <DiscountTag {...card.discount} />}
          </span>
        )}
      >
        {card.children}
      </ExpandablePanel>
    </article>
  );
});

import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useRef } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import styles from "./sitter_strip.module.css";

interface Sitters {
  /** The place of the selected person among the travellers. */
  selectedTraveller: number;
  readonly travellers: readonly { readonly id: string }[];
}

interface Props {
  seats: Sitters;
  /** Draws the card of a traveller, by the same place. */
  drawCard: (traveller: number) => ReactNode;
  /** A button for something that concerns all travellers. */
  action?: { readonly label: string; readonly onTap: () => unknown } | undefined;
  /** Shows all travellers at once. */
  onExpand: () => unknown;
}

/** Everybody who needs a seat. A tap chooses for whom the deck is drawn. */
export const SitterStrip = observer(function SitterStrip({ seats, drawCard, action, onExpand }: Props) {
  const title = translate("check_in_seat_selection_passengers_popup_title");
  return (
    <section className={styles.strip} aria-label={title}>
      <div className={styles.top}>
        <h2>{title}</h2>
        {action && (
          <TapArea onTap={action.onTap}>
            <span className={styles.clear}>{action.label}</span>
          </TapArea>
        )}
      </div>
      <ul className={styles.list}>
        {seats.travellers.map(({ id }, place) => (
          <Card key={id} seats={seats} place={place} drawCard={drawCard} />
        ))}
      </ul>
      <div className={styles.handle}>
        <TapArea label={ownText`Expand pax list bottom sheet`} onTap={onExpand}>
          <span className={styles.tab}>
            <AppSvgIcon name="chevron_down_2" size={14} color="primary1.base" />
          </span>
        </TapArea>
      </div>
    </section>
  );
});

/** A traveller's card. Only those two are drawn again for which something has changed. */
const Card = observer(function Card({
  seats,
  place,
  drawCard,
}: Pick<Props, "seats" | "drawCard"> & { place: number }) {
  const card = useRef<HTMLLIElement>(null);
  const isSelected = seats.selectedTraveller === place;
  const wasSelected = useRef(isSelected);
  useEffect(() => {
    const isNew = isSelected && !wasSelected.current;
    wasSelected.current = isSelected;
    const showCard = () => card.current?.scrollIntoView({ block: "nearest", inline: "nearest" });
    return isNew ? afterPicture(showCard) : undefined;
  }, [isSelected]);
  const select = () => {
    seats.selectedTraveller = place;
  };
  return (
    <li ref={card}>
      <button type="button" className={styles.card} aria-pressed={isSelected} onClick={select}>
        {drawCard(place)}
      </button>
    </li>
  );
});

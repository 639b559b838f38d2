import { observer } from "mobx-react-lite";
import {
  collectRemovableItemIds,
  type ExtraServiceEntry,
  type ExtraServiceFlightGroup,
} from "#/checkin/extras/rules/extra_entries";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { withColon } from "#/design/base/texts/with_colon";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { translate } from "#/toolkit/translations";
import styles from "./extra_service_card.module.css";

interface Props {
  icon: { readonly name: string; readonly label: string };
  title: string;
  subtitle: string;
  flights: readonly ExtraServiceFlightGroup[];
  /** Whether the service can't be bought or changed any more, only taken back. */
  isBlocked?: boolean;
  /** People add something, or change what they have. */
  onOpen: () => unknown;
  onRemoveAll?: (ids: readonly string[]) => unknown;
  onRemoveOne?: (id: string) => unknown;
}

/** What people have of one kind of extras, flight by flight. */
export const ExtraServiceCard = observer(function ExtraServiceCard(card: Props) {
  const { icon, title, subtitle, flights, isBlocked, onRemoveOne } = card;
  const state = flights.length ? "has entries" : "empty";
  return (
    <section className={styles.card} data-blocked={isBlocked && state}>
      <div className={styles.header}>
        <span className={styles.icon}>
          <AppSvgIcon name={icon.name} label={icon.label} color="primary1.base" />
        </span>
        <div className={styles.texts}>
          <h3>{title}</h3>
          {subtitle && <p>{subtitle}</p>}
        </div>
        <Action {...card} />
      </div>
      {flights.map(({ flightId, route, entries }) => (
        <div key={flightId} className={styles.flight}>
          <ExpandablePanel
            panelKey={`${icon.name} ${flightId}`}
            initiallyExpanded
            headerPadding="8px 0"
            titleBuilder={() => <span className={styles.route}>{route}</span>}
          >
            <ul className={styles.entries}>
              {entries.map((entry, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: an entry is its place
                <Entry key={place} {...entry} onRemoveOne={onRemoveOne} />
              ))}
            </ul>
          </ExpandablePanel>
        </div>
      ))}
    </section>
  );
});

const Action = observer(function Action({ title, flights, isBlocked, onOpen, onRemoveAll }: Props) {
  if (!isBlocked) {
    const text = translate(
      flights.length ? "check_in_extra_services_card_modify" : "check_in_extra_services_card_add",
    );
    return (
      <TapArea label={`${withColon(text)} ${title}`} onTap={onOpen}>
        <span className={styles.action}>{text}</span>
      </TapArea>
    );
  }
  const removable = collectRemovableItemIds(flights);
  if (!removable.length || !onRemoveAll) return null;
  const text = translate("check_in_extra_services_card_remove");
  return (
    <TapArea label={`${withColon(text)} ${title}`} onTap={() => onRemoveAll(removable)}>
      <span className={styles.remove}>{text}</span>
    </TapArea>
  );
});

const Entry = observer(function Entry({
  seatNumber,
  passenger,
  unpaidId,
  onRemoveOne,
}: ExtraServiceEntry & Pick<Props, "onRemoveOne">) {
  return (
    <li>
      {seatNumber && <span className={styles.seat}>{seatNumber}</span>}
      <span className={styles.passenger}>{passenger}</span>
      {unpaidId && onRemoveOne && (
        <TapArea
          label={`${withColon(translate("check_in_extra_services_card_remove"))} ${passenger}`}
          onTap={() => onRemoveOne(unpaidId)}
        >
          <AppSvgIcon name="ci_ic_delete" size={20} color="semantic4.base" />
        </TapArea>
      )}
    </li>
  );
});

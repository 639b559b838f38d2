import { observer } from "mobx-react-lite";
import type { FareConditionItem } from "#/booking/model/fare_conditions";
import type { ShownConditions } from "#/booking/pricedetails/fare_conditions_ctrl";
import {
  conditionsBySituation,
  conditionsByType,
  itemsOnFlight,
  sortedFlightIds,
} from "#/booking/pricedetails/rules/condition_groups";
import { buildStayRows, type FareConditionRow } from "#/booking/pricedetails/rules/condition_rows";
import { hasTranslation } from "#/design/base/texts/translation_helpers";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { flightRoute, passengerTypeText } from "./condition_texts";
import styles from "./conditions.module.css";

interface Props {
  category: string;
  shown: ShownConditions;
}

/** The conditions of one category, for each type of traveller and each flight. */
export const FormattedConditionsView = observer(function FormattedConditionsView({ category, shown }: Props) {
  const { conditions } = shown;
  const items = (conditions.data.items ?? []).filter((item) => item.category === category);
  // One flight fills the screen.
  const most = useFirstPicture(category) ? 1 : undefined;
  return conditionsByType(items, conditions.dictionaries)
    .filter((group) => group.items.length)
    .slice(0, most)
    .map((group) => (
      <section key={`${category} ${group.type}`} className={styles.group}>
        <h2>{passengerTypeText(group.type)}</h2>
        {sortedFlightIds(conditions.dictionaries)
          .map((flightId) => ({ flightId, items: itemsOnFlight(group.items, flightId) }))
          .filter((flight) => flight.items.length)
          .slice(0, most)
          .map((flight) => (
            <ConditionsFlightBlock
              key={flight.flightId}
              {...flight}
              category={category}
              type={group.type}
              shown={shown}
            />
          ))}
      </section>
    ));
});

interface FlightProps extends Props {
  type: string;
  flightId: string;
  items: readonly FareConditionItem[];
}

const ConditionsFlightBlock = observer(function ConditionsFlightBlock(block: FlightProps) {
  const { category, shown, type, flightId } = block;
  const route = flightRoute(shown, flightId);
  const isLong = category === "change" || category === "refund";
  if (!isLong) {
    return (
      <>
        <h3>{route}</h3>
        <StayConditions {...block} />
      </>
    );
  }
  return (
    <ExpandablePanel
      panelKey={`conditions ${category} ${type} ${flightId}`}
      initiallyExpanded
      headerPadding="0 20px"
      expandedLineColor="neutral2.light"
      collapsedLineColor="neutral2.light"
      titleBuilder={() => <span className={styles.route}>{route}</span>}
    >
      <PenaltyConditions {...block} />
    </ExpandablePanel>
  );
});

const StayConditions = observer(function StayConditions({ shown, flightId, items }: FlightProps) {
  const family = shown.fareFamilyOf(flightId);
  return (
    <div className={styles.conditions}>
      <Rows rows={items.flatMap((item) => buildStayRows(item, shown.places))} />
      {family && (
        <>
          <h4>{translate("booking_fare_conditions_fare_family")}</h4>
          <ul>
            <li>{family}</li>
          </ul>
        </>
      )}
    </div>
  );
});

/** The conditions of a change or a refund. */
const PenaltyConditions = observer(function PenaltyConditions({ shown, flightId, items }: FlightProps) {
  const family = shown.fareFamilyOf(flightId);
  const category = items[0]?.category ?? "";
  return (
    <div className={styles.conditions}>
      {family && (
        <div className={styles.part}>
          <h4>{translate("booking_fare_conditions_fare_family")}</h4>
          <p>{family}</p>
        </div>
      )}
      {conditionsBySituation(items, shown.places).map(({ situation, parts }) => (
        <div key={situation ?? "general"} className={styles.part}>
          <h4>{text(situation ?? "generalInformation")}</h4>
          {parts.map(({ subSection, rows }) => (
            <div key={subSection ?? ""}>
              {subSection && <h5>{text(`${category}.${subSection}.title`)}</h5>}
              <Rows rows={rows} isPlain={!situation} />
            </div>
          ))}
        </div>
      ))}
    </div>
  );
});

const TEXTS = "refx-review-conditions-dialog-pres";

const text = (key: string, params = {}): string => translate(`${TEXTS}.${key}`, params);

/** The texts for what an answer doesn't fill in. */
const UNKNOWN = { price: "-", min: "-", max: "-", date: "-", location: "-" };

/** The texts of a line. Codes that the airline has no words for say nothing to people. */
const rowTexts = ({ key, params }: FareConditionRow): readonly string[] =>
  hasTranslation(`${TEXTS}.${key}`) ? [text(key, { ...UNKNOWN, ...params })] : [];

const Rows = observer(function Rows(list: { rows: readonly FareConditionRow[]; isPlain?: boolean }) {
  // Several details may say the same.
  const texts = [...new Set(list.rows.flatMap(rowTexts))];
  return list.isPlain ? (
    texts.map((line) => <p key={line}>{line}</p>)
  ) : (
    <ul>
      {texts.map((line) => (
        <li key={line}>{line}</li>
      ))}
    </ul>
  );
});

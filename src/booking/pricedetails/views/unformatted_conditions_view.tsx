import { observer } from "mobx-react-lite";
import type { RawFareCondition, RawFareConditionsResponse } from "#/booking/model/fare_conditions";
import type { RawSelection, ShownConditions } from "#/booking/pricedetails/fare_conditions_ctrl";
import {
  conditionsByType,
  itemsOnFlight,
  sortedFlightIds,
} from "#/booking/pricedetails/rules/condition_groups";
import { translate } from "#/toolkit/translations";
import { flightRoute, passengerTypeText } from "./condition_texts";
import styles from "./conditions.module.css";
import { Loaded } from "./sheet_tab";

interface Props {
  selection: RawSelection;
  shown: ShownConditions;
}

/** The rules of a group of categories, in the airline's own words. */
export const UnformattedConditionsView = observer(function UnformattedConditionsView(view: Props) {
  const { group, texts } = view.selection;
  return (
    <Loaded of={texts}>
      {(rules) =>
        group.map((category) => (
          <section key={category} className={styles.group}>
            <h2>{translate(`booking_fare_conditions_unformatted_${category}`)}</h2>
            <RulesByType rules={rules} group={group} shown={view.shown} />
          </section>
        ))
      }
    </Loaded>
  );
});

interface RulesProps {
  rules: RawFareConditionsResponse;
  group: readonly string[];
  shown: ShownConditions;
}

const RulesByType = observer(function RulesByType({ rules, group, shown }: RulesProps) {
  const { data, dictionaries } = rules;
  const items = (data.items ?? []).filter(({ category = "" }) => group.includes(category));
  return conditionsByType(items, dictionaries).map((ofType) => (
    <section key={ofType.type} className={styles.rules}>
      <h3>{passengerTypeText(ofType.type)}</h3>
      {sortedFlightIds(dictionaries).map((flightId) => (
        <div key={flightId}>
          <h4>{flightRoute(shown, flightId)}</h4>
          <Texts items={itemsOnFlight(ofType.items, flightId)} />
        </div>
      ))}
    </section>
  ));
});

const Texts = observer(function Texts({ items }: { items: readonly RawFareCondition[] }) {
  const nothing = translate("booking_fare_conditions_unformatted_does_not_apply");
  const texts = items.length ? items.map(({ rawDescription = nothing }) => rawDescription) : [nothing];
  return texts.map((text, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two may read the same
    <p key={place} className={styles.text}>
      {text}
    </p>
  ));
});

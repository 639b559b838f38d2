import { observer } from "mobx-react-lite";
import { type RefObject, useEffect, useRef } from "react";
import { FareConditionsCtrl, type ShownConditions } from "#/booking/pricedetails/fare_conditions_ctrl";
import { RAW_GROUPS } from "#/booking/pricedetails/rules/condition_groups";
import { hasTranslation } from "#/design/base/texts/translation_helpers";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./fare_conditions_view.module.css";
import { FormattedConditionsView } from "./formatted_conditions_view";
import { Loaded } from "./sheet_tab";
import { UnformattedConditionsView } from "./unformatted_conditions_view";

/** The third tab: what a change or a refund costs, and the airline's own rules. */
export const FareConditionsView = observer(function FareConditionsView() {
  const { conditions } = useCtrl(FareConditionsCtrl);
  return <Loaded of={conditions}>{(shown) => <Conditions shown={shown} />}</Loaded>;
});

const Conditions = observer(function Conditions({ shown }: { shown: ShownConditions }) {
  const { selection } = useCtrl(FareConditionsCtrl);
  const beginning = useChoiceInSight(selection);
  return (
    <div className={styles.list}>
      <FareConditionsPanel categories={shown.categories} />
      <div ref={beginning} className={styles.beginning} />
      <div className={styles.content}>
        {typeof selection === "string" && <FormattedConditionsView category={selection} shown={shown} />}
        {typeof selection === "object" && <UnformattedConditionsView selection={selection} shown={shown} />}
      </div>
    </div>
  );
});

/**
 * Brings into sight what people have chosen. It begins below all there is to choose from: on a small phone they would see
 * nothing of it.
 */
function useChoiceInSight(selection: unknown): RefObject<HTMLDivElement | null> {
  const beginning = useRef<HTMLDivElement>(null);
  const first = useRef(selection);
  useEffect(() => {
    if (selection === first.current) return;
    first.current = undefined;
    const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
    beginning.current?.scrollIntoView({ block: "nearest", behavior: isCalm ? "auto" : "smooth" });
  }, [selection]);
  return beginning;
}

const FareConditionsPanel = observer(function FareConditionsPanel({
  categories,
}: {
  categories: readonly string[];
}) {
  const ctrl = useCtrl(FareConditionsCtrl);
  const { selection } = ctrl;
  const group = typeof selection === "object" ? selection.group : undefined;
  return (
    <div className={styles.panel}>
      <ExpandablePanel
        panelKey="conditions formatted"
        initiallyExpanded
        headerPadding="0 20px"
        collapsedLineColor="neutral2.light"
        titleBuilder={() => <Heading text="booking_fare_conditions_formatted" />}
      >
        {categories.filter(hasWords).map((category) => (
          <FareConditionsChip
            key={category}
            label={translate(`refx-review-conditions-dialog-pres.${category}`)}
            isSelected={selection === category}
            onTap={() => ctrl.selectFormattedCategory(category)}
          />
        ))}
      </ExpandablePanel>
      <ExpandablePanel
        panelKey="conditions unformatted"
        headerPadding="0 20px"
        titleBuilder={() => <Heading text="booking_fare_conditions_unformatted" />}
      >
        {RAW_GROUPS.map((one) => (
          <FareConditionsChip
            key={one.join()}
            label={one.map((name) => translate(`booking_fare_conditions_unformatted_${name}`)).join(" / ")}
            isSelected={one === group}
            onTap={() => ctrl.selectUnformattedGroup(one)}
          />
        ))}
      </ExpandablePanel>
    </div>
  );
});

const hasWords = (category: string): boolean =>
  hasTranslation(`refx-review-conditions-dialog-pres.${category}`);

const Heading = observer(function Heading({ text }: { text: string }) {
  return <span className={styles.heading}>{translate(text)}</span>;
});

interface ChipProps {
  label: string;
  isSelected: boolean;
  onTap: () => void;
}

const FareConditionsChip = observer(function FareConditionsChip({ label, isSelected, onTap }: ChipProps) {
  return (
    <button type="button" className={styles.chip} aria-pressed={isSelected} onClick={onTap}>
      {label}
    </button>
  );
});

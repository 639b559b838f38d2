import { observer } from "mobx-react-lite";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import type { PointServiceForm } from "#/loyalty/points/forms/point_service_form";
import { translate } from "#/toolkit/translations";
import styles from "./point_service_info_panel.module.css";

/** Folds away what a service costs and how long it holds. */
export const PointServiceInfoPanel = observer(function PointServiceInfoPanel({
  form,
}: {
  form: PointServiceForm;
}) {
  return (
    <ExpandablePanel
      titleBuilder={() => (
        <span className={styles.title}>{translate(`${form.service.texts}_info_label`)}</span>
      )}
      initiallyExpanded={form.infoExpanded}
      onExpansionChanged={(isExpanded) => {
        form.infoExpanded = isExpanded;
      }}
    >
      <dl className={styles.facts}>
        {form.facts.map(({ label, unit, value }) => (
          <div key={label}>
            <dt>
              {label} {unit && <span className={styles.unit}>({unit})</span>}
            </dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
    </ExpandablePanel>
  );
});

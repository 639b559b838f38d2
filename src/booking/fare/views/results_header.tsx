import { observer } from "mobx-react-lite";
import type { Press } from "#/design/base/buttons/use_press";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./fare_built_in_texts";
import styles from "./results_header.module.css";

addBuiltInTexts(texts);

interface Props {
  /** How many flights are listed. */
  count: number;
  /** Compares two fares. Left out, there is nothing to compare. */
  onCompare?: Press;
  /** Opens the filter. Left out, there is nothing to sort or filter with. */
  onFilter?: Press;
}

export const ResultsHeader = observer(function ResultsHeader({ count, onCompare, onFilter }: Props) {
  return (
    <div className={styles.header}>
      <span role="status">{translate("booking_fare_selection_count_flight_result", { count })}</span>
      <span className={styles.tools}>
        {onCompare && (
          <Tool icon="ic_seat_compare" label={translate("fare_results_compare")} onPress={onCompare} />
        )}
        {onFilter && <Tool icon="ic_filter" label={translate("fare_results_filter")} onPress={onFilter} />}
      </span>
    </div>
  );
});

const Tool = observer(function Tool(tool: { icon: string; label: string; onPress: Press }) {
  const { busy, press } = usePress(tool.onPress);
  return (
    <button
      type="button"
      className={styles.tool}
      aria-label={tool.label}
      aria-disabled={busy || undefined}
      onClick={press}
    >
      <AppSvgIcon name={tool.icon} size={18} color="primary1.base" />
    </button>
  );
});

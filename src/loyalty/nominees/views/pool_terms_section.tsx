import { observer } from "mobx-react-lite";
import { LinkedText } from "#/design/base/texts/linked_text";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { PointsPoolCtrl } from "#/loyalty/nominees/points_pool_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./pool_terms_section.module.css";

const points = ["one", "two", "three", "four"];

/** What holds for every pool. */
export const PoolTermsSection = observer(function PoolTermsSection() {
  const pool = useCtrl(PointsPoolCtrl);
  const title = translate("pool_point_tnc_header");
  const terms = {
    key: "here",
    text: translate("pool_point_valid_tnc_five_here"),
    style: { type: "b2bk", color: "primary1.base" },
    onTap: () => pool.openTerms(),
  };
  return (
    <ExpandablePanel
      titleBuilder={() => <span className={styles.title}>{title}</span>}
      label={(isExpanded) => (isExpanded ? ownText`${title}, expanded` : ownText`${title}, collapsed`)}
    >
      <ul className={styles.terms}>
        {points.map((point) => (
          <li key={point}>{translate(`pool_point_valid_tnc_${point}`)}</li>
        ))}
        <li>
          <LinkedText text={translate("pool_point_valid_tnc_five")} spans={[terms]} />
        </li>
      </ul>
    </ExpandablePanel>
  );
});

import { observer } from "mobx-react-lite";
import { TagChip } from "#/design/base/panels/tag_chip";
import { ownText } from "#/toolkit/own_text";
import styles from "./choice_row.module.css";

interface Props {
  readonly code: string;
  readonly label: string;
  readonly isCurrent: boolean;
  readonly onTap: () => void;
}

/** A language or a country with its code. */
export const ChoiceRow = observer(function ChoiceRow({ code, label, isCurrent, onTap }: Props) {
  return (
    <li>
      <button
        type="button"
        className={styles.row}
        aria-label={isCurrent ? ownText`${label} selected` : label}
        aria-current={isCurrent || undefined}
        onClick={onTap}
      >
        <span className={styles.code}>
          <TagChip text={code} textStyle={{ type: "categoryTitle", color: "neutral2.base" }} />
        </span>
        {label}
      </button>
    </li>
  );
});

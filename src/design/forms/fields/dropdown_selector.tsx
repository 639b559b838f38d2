import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import styles from "./dropdown_selector.module.css";

interface Props<Entry> {
  /** What a screen reader says. */
  label: string;
  entries: readonly Entry[];
  /** The chosen entry. One that isn't among the entries leaves the field empty. */
  value: Entry | undefined;
  /** The words in the empty field. */
  hint?: string;
  onSelected: (entry: Entry) => void;
  labelOf: (entry: Entry) => string;
}

function Selector<Entry>({ label, entries, value, hint, onSelected, labelOf }: Props<Entry>) {
  const chosen = entries.indexOf(value as Entry);
  return (
    <span className={styles.selector}>
      <select
        aria-label={label}
        value={chosen}
        onChange={({ target }) => {
          const entry = entries[Number(target.value)];
          if (entry !== undefined) onSelected(entry);
        }}
      >
        {chosen < 0 && <option value={-1} hidden />}
        {entries.map((entry, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an entry is known by its place alone
          <option key={place} value={place}>
            {labelOf(entry)}
          </option>
        ))}
      </select>
      <span className={styles.chosen} aria-hidden>
        {chosen >= 0 ? labelOf(entries[chosen] as Entry) : hint}
      </span>
      <AppSvgIcon name="chevron_down_dropdown" size={14} color="primary1.base" />
      <AppSvgIcon name="chevron_up_dropdown" size={14} color="primary1.base" />
    </span>
  );
}

/** One of a few fixed choices, on the page itself. */
export const DropdownSelector = observer(Selector) as typeof Selector;

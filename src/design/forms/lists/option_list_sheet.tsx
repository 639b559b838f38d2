import { observer } from "mobx-react-lite";
import { type ReactNode, useLayoutEffect, useRef } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useTitleId } from "#/toolkit/entry_context";
import styles from "./option_list_sheet.module.css";
import { PickerRow } from "./picker_row";

export interface OptionItem<Value> {
  /** What tells the current option from the others. */
  readonly id: unknown;
  readonly label: string;
  /** What stands at the end of the row, such as a price. */
  readonly trailing?: ReactNode;
  readonly value: Value;
}

interface Props<Value> {
  title: string;
  /** The text above the options. */
  info?: string | undefined;
  options: readonly OptionItem<Value>[];
  selected?: OptionItem<Value>;
  onSelect: (value: Value) => void;
}

function OptionList<Value>({ title, info, options, selected, onSelect }: Props<Value>) {
  const list = useRef<HTMLUListElement>(null);
  useLayoutEffect(() => {
    const current = list.current?.querySelector<HTMLElement>("[aria-current]");
    const scroller = list.current?.parentElement?.parentElement;
    if (current && scroller) scroller.scrollTop = current.offsetTop - scroller.clientHeight / 2;
  }, []);
  return (
    <div>
      <h2 id={useTitleId()} className={styles.title}>
        {title}
      </h2>
      {info && (
        <p className={styles.info}>
          <AppSvgIcon name="circle_icon_info" size={18} color="neutral2.udark" />
          <span>{info}</span>
        </p>
      )}
      <ul ref={list} className={styles.options}>
        {options.map((option, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: several may have the same id
          <li key={place}>
            <PickerRow
              label={option.label}
              trailing={option.trailing}
              isCurrent={selected !== undefined && option.id === selected.id}
              onPick={() => onSelect(option.value)}
            />
          </li>
        ))}
      </ul>
    </div>
  );
}

/** The content of a sheet with a short list. `showOptionSheet` opens one. */
export const OptionListSheet = observer(OptionList) as typeof OptionList;

import { observer } from "mobx-react-lite";
import { useRef } from "react";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { AppButton } from "#/design/base/buttons/app_button";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { useTitleId } from "#/toolkit/entry_context";
import { DateWheelPicker, type DateWheelPickerProps } from "./date_wheel_picker";
import styles from "./date_wheel_sheet.module.css";

export interface DateWheelSheetProps
  extends Omit<DateWheelPickerProps, "ref" | "onDateChanged" | "maximumDate"> {
  maximumDate: CalendarDay;
  sheetTitle: string;
  titleStyle?: TextLook;
  confirmLabel: string;
  confirmLabelStyle?: TextLook;
  onConfirmed: (date: CalendarDay) => void;
}

/** The content of a sheet in which people choose a date. `showDateSheet` opens one. */
export const DateWheelSheet = observer(function DateWheelSheet(sheet: DateWheelSheetProps) {
  const { titleStyle = { type: "h5b", color: "primary2.base" } } = sheet;
  const picker = useRef<{ date: CalendarDay }>(null);
  return (
    <div className={styles.sheet}>
      <h2 id={useTitleId()} style={textLook(titleStyle)}>
        {sheet.sheetTitle}
      </h2>
      <div className={styles.wheels}>
        <DateWheelPicker {...sheet} ref={picker} />
      </div>
      <div className={styles.end}>
        <AppButton
          label={sheet.confirmLabel}
          labelStyle={sheet.confirmLabelStyle}
          onPress={() => picker.current && sheet.onConfirmed(picker.current.date)}
        />
      </div>
    </div>
  );
});

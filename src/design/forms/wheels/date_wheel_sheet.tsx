import { observer } from "mobx-react-lite";
import { useState } from "react";
import { type CalendarDay, nearestDay, partsOf } from "#/core/dates/calendar_days";
import { AppButton } from "#/design/base/buttons/app_button";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { useTitleId } from "#/toolkit/entry_context";
import { DateWheelPicker, type DateWheelPickerProps } from "./date_wheel_picker";
import styles from "./date_wheel_sheet.module.css";

export interface DateWheelSheetProps extends Omit<DateWheelPickerProps, "onDateChanged" | "maximumDate"> {
  maximumDate: CalendarDay;
  sheetTitle: string;
  titleStyle?: TextLook;
  confirmLabel: string;
  confirmLabelStyle?: TextLook;
  onConfirmed: (date: CalendarDay) => void;
}

/** The content of a sheet in which people choose a date. `showDateSheet` opens one. */
export const DateWheelSheet = observer(function DateWheelSheet(sheet: DateWheelSheetProps) {
  const {
    initialDate,
    minimumDate,
    maximumDate,
    titleStyle = { type: "h5b", color: "primary2.base" },
  } = sheet;
  const [start] = useState(() => nearestDay(partsOf(initialDate), { from: minimumDate, to: maximumDate }));
  const [date, setDate] = useState(start);
  return (
    <div className={styles.sheet}>
      <h2 id={useTitleId()} style={textLook(titleStyle)}>
        {sheet.sheetTitle}
      </h2>
      <div className={styles.wheels}>
        <DateWheelPicker {...sheet} initialDate={start} onDateChanged={setDate} />
      </div>
      <div className={styles.end}>
        <AppButton
          label={sheet.confirmLabel}
          labelStyle={sheet.confirmLabelStyle}
          onPress={() => sheet.onConfirmed(date)}
        />
      </div>
    </div>
  );
});

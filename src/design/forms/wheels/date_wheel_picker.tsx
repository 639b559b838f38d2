import { observer } from "mobx-react-lite";
import { type CSSProperties, type Ref, useImperativeHandle, useState } from "react";
import type { CalendarDay, DayPart } from "#/core/dates/calendar_days";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { rem } from "#/design/base/pictures/css_values";
import type { TextLook } from "#/design/base/tokens/text_look";
import { ownText } from "#/toolkit/own_text";
import styles from "./date_wheel_picker.module.css";
import { DateWheels, type OutOfRange } from "./date_wheels";
import { PickerSelectionBand } from "./picker_selection_band";
import { PickerWheel } from "./picker_wheel";

export interface DateWheelLook {
  /** The height of a row in px. */
  rowHeight?: number;
  bandColour?: string;
  textStyle?: TextLook;
  selectedTextStyle?: TextLook;
  disabledTextStyle?: TextLook;
}

export interface DateWheelPickerProps extends DateWheelLook {
  /** The wheels, whose `date` is to be taken from people who confirm, also while one turns. */
  ref?: Ref<Pick<DateWheels, "date">>;
  initialDate: CalendarDay;
  minimumDate: CalendarDay;
  /** The last day to choose. Without one there is no end. */
  maximumDate?: CalendarDay;
  outOfRange?: OutOfRange;
  /** The language of the month names, if it isn't the app's. */
  locale?: string;
  dayPattern?: "d" | "dd";
  /** Hears of each date that comes to stand under the band and that exists and lies within the range. */
  onDateChanged?: (date: CalendarDay) => void;
}

const parts = ["day", "month", "year"] as const;

/** Three wheels for a date. For another record, give it another `key`. */
export const DateWheelPicker = observer(function DateWheelPicker(picker: DateWheelPickerProps) {
  const { minimumDate, maximumDate = "9999-12-31", outOfRange = "greyed", dayPattern = "d" } = picker;
  const {
    rowHeight = 60,
    bandColour = "primary1.exlight",
    textStyle = { type: "b2bk", color: "primary2.base" },
    selectedTextStyle = { type: "b1", color: "primary1.base" },
    disabledTextStyle = { type: "b2bk", color: "neutral2.dark" },
  } = picker;
  const [wheels] = useState(
    () => new DateWheels(picker.initialDate, { from: minimumDate, to: maximumDate }, outOfRange),
  );
  useImperativeHandle(picker.ref, () => wheels);

  const months = (pattern: string) =>
    Array.from({ length: 12 }, (_, month) =>
      formatDateWithPattern(new Date(2000, month), pattern, picker.locale),
    );
  const shortMonths = months("LLL");
  const longMonths = months("LLLL");
  const textOf = (part: DayPart, value: number) => {
    if (part === "month") return shortMonths[value - 1] ?? "";
    return part === "day" && dayPattern === "dd" ? String(value).padStart(2, "0") : String(value);
  };
  const widest = {
    day: "30",
    month: shortMonths.reduce((one, other) => (other.length > one.length ? other : one)),
    year: "2000",
  };

  const partNames = { day: ownText`Day`, month: ownText`Month`, year: ownText`Year` };
  const reporting = (change: () => void) => {
    const before = wheels.chosen;
    change();
    if (wheels.chosen !== before) picker.onDateChanged?.(wheels.chosen);
  };

  return (
    <div className={styles.picker} style={{ "--row-height": rem(rowHeight) } as CSSProperties}>
      <PickerSelectionBand color={bandColour} />
      {/* A sheet below isn't meant when people pull a wheel down. */}
      <div className={styles.wheels} data-keeps-finger>
        {parts.map((part) => {
          const [from, to] = wheels.limitsOf(part);
          const value = wheels.shown[part];
          return (
            <PickerWheel
              key={part}
              label={partNames[part]}
              value={value}
              from={from}
              to={to}
              widest={widest[part]}
              textOf={(row) => textOf(part, row)}
              spokenTextOf={(row) => (part === "month" ? (longMonths[row - 1] ?? "") : String(row))}
              lookOf={(row) => {
                if (row === value) return selectedTextStyle;
                return wheels.isInRange(part, row) ? textStyle : disabledTextStyle;
              }}
              onStart={() => wheels.start(part)}
              onTurned={(turned) => reporting(() => wheels.turn(part, turned))}
              onRest={() => wheels.rest(part)}
              onArrived={() => reporting(() => wheels.arrive(part))}
            />
          );
        })}
      </div>
    </div>
  );
});

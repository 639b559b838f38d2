import { observer } from "mobx-react-lite";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import sheet from "#/travel/searches/search_sheet.module.css";
import { DateCalendarCtrl } from "./date_calendar_ctrl";
import styles from "./date_calendar_sheet.module.css";
import { MonthCalendarList } from "./month_calendar_list";

export const DateCalendarSheet = observer(function DateCalendarSheet() {
  const calendar = useCtrl(DateCalendarCtrl);
  const { selection, currency } = calendar;
  return (
    <div className={sheet.sheet}>
      <header className={styles.header}>
        <h2 id={useTitleId()}>{translate("calendar_header")}</h2>
        <TapArea onTap={() => calendar.resetSelection()}>
          <span className={styles.reset}>
            <AppSvgIcon name="icon_reset" size={16} color="primary1.base" />
            {translate("calendar_reset")}
          </span>
        </TapArea>
      </header>
      <Weekdays />
      {/* Pulled here, the prices are loaded anew; the sheet is dragged by its header. */}
      <div className={styles.months} data-months data-keeps-finger>
        <RefreshableView onRefresh={() => calendar.loadLowestFares()}>
          <MonthCalendarList calendar={calendar} />
        </RefreshableView>
      </div>
      <footer className={sheet.footer}>
        <p className={styles.info}>
          <span>{currency && translate("calendar_info", { currency })}</span>
        </p>
        <AppButton
          label={translate("calendar_submit")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          onPress={selection.isComplete ? () => calendar.submit() : undefined}
        />
      </footer>
    </div>
  );
});

/** The weekdays above the months. Screen readers don't need them: each day says its own. */
const Weekdays = observer(function Weekdays() {
  const names = [1, 2, 3, 4, 5, 6, 7].map((day) => formatDateWithPattern(new Date(2023, 0, day), "EEE"));
  return (
    <div className={styles.weekdays} aria-hidden>
      {names.map((name) => (
        <span key={name}>{name}</span>
      ))}
    </div>
  );
});

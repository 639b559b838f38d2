import { observer } from "mobx-react-lite";
import { useState } from "react";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { AppInfo } from "#/core/app_info";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { CheckRow } from "#/design/forms/fields/check_row";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { useTitleId } from "#/toolkit/entry_context";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./debug_panel_sheet.module.css";
import { RulesetHistoryCard, titleOf } from "./rulesets/ruleset_history_card";
import type { TranslationKeysCtrl } from "./translation_keys_ctrl";

/** How many cards the tallest screen shows. */
const FIRST_CARDS = 10;

interface Props {
  booking: BookingStateDataProvider;
  keys: TranslationKeysCtrl;
  onClose: () => void;
}

/** The panel that tells which rules of the booking engine have shaped a booking. It only reads. */
export const DebugPanelSheet = observer(function DebugPanelSheet({ booking, keys, onClose }: Props) {
  const [isHistoryShown, setHistoryShown] = useState(false);
  const [search, setSearch] = useState("");
  return (
    <div className={styles.panel} data-expanded={isHistoryShown}>
      <header className={styles.header}>
        <AppSvgIcon name="ic_debug_panel" size={16} color="primary2.base" />
        <h2 id={useTitleId()}>Debug Information</h2>
        <TapArea label="close Debug Information" onTap={onClose}>
          <AppSvgIcon name="icon_close" color="primary2.base" />
        </TapArea>
      </header>
      <ul className={styles.facts}>
        <li>App version: {AppInfo.version}</li>
        <li>Client-Ref: {booking.appTraceId}</li>
        <li>Started at: {booking.startedAt.toISOString()}</li>
      </ul>
      <div className={styles.options}>
        <CheckRow
          label="Show localisation key"
          value={keys.areShown}
          onChanged={(areShown) => keys.show(areShown)}
        />
        <AppButton
          label={isHistoryShown ? "Hide Ruleset History" : "Show Ruleset History"}
          width="100%"
          onPress={() => setHistoryShown(!isHistoryShown)}
        />
      </div>
      {isHistoryShown && (
        <section>
          <div className={styles.search}>
            <h3>Ruleset Execution History</h3>
            <FormTextField value={search} onChanged={setSearch} hint="Search" searchMode />
          </div>
          <History booking={booking} search={search} />
        </section>
      )}
    </div>
  );
});

const History = observer(function History(history: { booking: BookingStateDataProvider; search: string }) {
  const { executedRulesets, rulesetDictionary } = history.booking;
  const isFirst = useFirstPicture(history.booking);
  const wanted = history.search.trim().toLowerCase();
  return executedRulesets.slice(0, isFirst ? FIRST_CARDS : undefined).map((executed, place) => {
    const definition = rulesetDictionary?.rulesets?.[executed.rulesetId ?? ""];
    if (!titleOf(executed, definition).toLowerCase().includes(wanted)) return null;
    return (
      <RulesetHistoryCard
        // biome-ignore lint/suspicious/noArrayIndexKey: the same ruleset runs again, and the list only grows
        key={place}
        executed={executed}
        definition={definition}
        operators={rulesetDictionary?.operators}
      />
    );
  });
});

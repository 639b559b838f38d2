import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppTabBar, type TabBarStyle } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { translate } from "#/toolkit/translations";
import styles from "./flight_tabs.module.css";
import { useTabStart } from "./use_tab_start";

export const flightTabsLook: TabBarStyle = {
  barIndicator: true,
  indicatorColor: "primary1.base",
  selectedLabelColor: "primary1.base",
  unselectedLabelColor: "primary2.base",
  selectedLabelStyle: "b2",
  unselectedLabelStyle: "b2",
};

interface Props {
  flights: readonly { readonly origin?: string | undefined; readonly destination?: string | undefined }[];
  selected: number;
  onSelect: (flight: number) => void;
  /** Called for a tap on the tab of the selected flight, such as after its content has failed. */
  onSelectAgain?: () => void;
  /** The content of the selected flight, which gets all the room there is. */
  children: ReactNode;
}

/** A tab for each flight of a booking, with its number and places. */
export const FlightTabs = observer(function FlightTabs(tabs: Props) {
  const { flights, selected, onSelect, onSelectAgain, children } = tabs;
  return (
    <div ref={useTabStart(selected)} className={styles.view}>
      <AppTabs selected={selected} onSelect={onSelect} onSelectAgain={onSelectAgain}>
        <AppTabBar
          label={translate("booking_flight_tab")}
          padding="0 8px"
          style={flightTabsLook}
          tabs={flights.map(({ origin, destination }, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a flight is its place in the journey
            <span key={place} className={styles.tab}>
              <span className={styles.number}>
                {translate("booking_flight_tab")} {place + 1}
              </span>
              <span>{[origin, destination].filter(Boolean).join(" - ")}</span>
            </span>
          ))}
        />
        <AppTabPanel tab={selected} className={styles.panel}>
          {children}
        </AppTabPanel>
      </AppTabs>
    </div>
  );
});

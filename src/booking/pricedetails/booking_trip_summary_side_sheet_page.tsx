import { observer } from "mobx-react-lite";
import { type ReactNode, useContext, useState } from "react";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import { TabChoice } from "#/design/base/bars/app_tabs";
import { TitleRow } from "#/design/base/bars/title_row";
import { AppPage } from "#/design/base/page/app_page";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import type { Provide, RouteArguments } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { BaggagePolicyCtrl } from "./baggage_policy_ctrl";
import styles from "./booking_trip_summary_side_sheet_page.module.css";
import { FareConditionsCtrl } from "./fare_conditions_ctrl";
import { PriceDetailsCtrl } from "./price_details_ctrl";
import { type SheetSection, SIDE_SHEET } from "./sheet_content";
import { BaggagePolicyView } from "./views/baggage_policy_view";
import { FareConditionsView } from "./views/fare_conditions_view";
import { PriceDetailsView } from "./views/price_details_view";

/** The contents of the tabs. Each is made, and loads, when its tab is first seen. */
export const provide: Provide<typeof SIDE_SHEET> = (scope) => {
  scope.provide(PriceDetailsCtrl, () => new PriceDetailsCtrl());
  scope.provide(BaggagePolicyCtrl, () => new BaggagePolicyCtrl());
  scope.provide(FareConditionsCtrl, () => new FareConditionsCtrl());
};

interface Tab {
  readonly name: SheetSection;
  readonly title: string;
  /** The name of the tab in the airline's reports. */
  readonly action: string;
  readonly view: ReactNode;
}

const tabs: readonly Tab[] = [
  {
    name: "priceDetails",
    title: "booking_trip_summary_side_sheet_price_details",
    action: "Price Details tab",
    view: <PriceDetailsView />,
  },
  {
    name: "baggagePolicy",
    title: "booking_trip_summary_side_sheet_baggage_policy",
    action: "Baggage Policy tab",
    view: <BaggagePolicyView />,
  },
  {
    name: "reviewConditions",
    title: "booking_trip_summary_side_sheet_review_conditions",
    action: "Review Conditions tab",
    view: <FareConditionsView />,
  },
];

/** The page that tells what a booking costs, what everybody may take along, and what holds for its fares. */
export default observer(function BookingTripSummarySideSheetPage({
  initialTabViewIndex = 0,
}: RouteArguments[typeof SIDE_SHEET]) {
  const title = translate("booking_pax_info_expanded_trip_summary_trip_details");
  return (
    <AppPage
      selfScrolling
      bar={
        <div className={styles.top}>
          <TitleRow title={title} />
        </div>
      }
    >
      <TabbedPagesView
        label={title}
        tabBarPadding="0 12px"
        initialTab={tabs[initialTabViewIndex] ? initialTabViewIndex : 0}
        tabs={tabs.map((tab) => ({ name: tab.name, label: translate(tab.title) }))}
        tabPages={tabs.map(({ name, view }, place) => (
          <OnceSeen key={name} tab={place}>
            {view}
          </OnceSeen>
        ))}
        onTabChanged={(_, place) => trackTab(tabs[place])}
      />
    </AppPage>
  );
});

function trackTab(tab: Tab | undefined): void {
  if (!tab) return;
  const section = { siteSection: BOOKING_SITE_SECTION, subSection: tab.name };
  trackButtonTap(tab.action, SIDE_SHEET, section);
}

/** The content of a tab, from the moment in which people first come there. */
const OnceSeen = observer(function OnceSeen({ tab, children }: { tab: number; children: ReactNode }) {
  const isSelected = useContext(TabChoice).selected === tab;
  const [wasSeen, setSeen] = useState(isSelected);
  if (isSelected && !wasSeen) setSeen(true);
  return wasSeen && children;
});

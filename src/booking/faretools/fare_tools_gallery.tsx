import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { exampleFareFamilies } from "#/booking/fare/views/fares_example";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TitleContext } from "#/toolkit/entry_context";
import { CompareFareSheet } from "./comparison/compare_fare_sheet";
import styles from "./fare_tools_gallery.module.css";
import { FareFilterCtrl } from "./filter/fare_filter_ctrl";
import { FareFilterSheet } from "./filter/fare_filter_sheet";
import { FareUpsellDialog, showFareUpsellDialog } from "./upgrade/fare_upsell_dialog";

const flights = {
  itineraryIndex: 0,
  priceRange: { minimum: 30_000, maximum: 123_400 },
  currency: "GBP",
  decimals: 2,
};

const families = Object.values(exampleFareFamilies ?? {});
const offer = {
  teaser: {
    backgroundImage: `${settings.hosts.site}/pictures/coast.webp`,
    upsellFareCategory: "FLEX",
    excludeFareCategories: [],
  },
  currentFamily: families[0] && {
    ...families[0],
    upsellComparisons: families[0].characteristics.slice(1, 4),
  },
  fare: "Economy Flexi",
  priceDifference: "GBP 1,234.50",
};

/** What opens above the list of fares, each on a small phone of its own. */
export default observer(function FareToolsGallery() {
  const [filter] = useState(() => new FareFilterCtrl(flights, undefined));
  const sheets: Readonly<Record<string, ReactNode>> = {
    "Sort and filter": <FareFilterSheet filter={filter} />,
    Comparison: (
      <CompareFareSheet
        codes={Object.keys(exampleFareFamilies ?? {})}
        fareFamilies={exampleFareFamilies}
        dictionaries={undefined}
      />
    ),
    "A better fare": <FareUpsellDialog {...offer} onAnswer={() => {}} />,
  };
  return (
    <>
      <AppSecondaryButton label="A better fare" onPress={() => showFareUpsellDialog(offer)} />
      {Object.entries(sheets).map(([name, sheet]) => (
        <TitleContext key={name} value={`example ${name}`}>
          <section className={styles.phone} aria-label={name}>
            {sheet}
          </section>
        </TitleContext>
      ))}
    </>
  );
});

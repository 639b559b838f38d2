import { observer } from "mobx-react-lite";
import { type CSSProperties, type ReactNode, useId } from "react";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { PriceBreakdown } from "#/booking/model/prices";
import { TabButton, TabList } from "#/design/base/bars/tab_list";
import { translate } from "#/toolkit/translations";
import styles from "./cabin_tabs_header.module.css";

interface Props {
  /** The cabins in display order. */
  cabins: readonly string[];
  selectedCabin: string | undefined;
  /** The labels of the tabs by cabin. */
  labels: Readonly<Record<string, string>>;
  cheapestByCabin: ReadonlyMap<string, PriceBreakdown>;
  dictionaries: BookingDictionaries | undefined;
  onSelect: (cabin: string) => unknown;
  /** The flights, which scroll away below the tabs. */
  children: ReactNode;
}

/** A tab for each cabin. They stay below the page's header, and give away what room they can. */
export const CabinTabsHeader = observer(function CabinTabsHeader(header: Props) {
  const { cabins, selectedCabin, children } = header;
  if (!cabins.length) return children;
  return (
    <div className={styles.list}>
      <div className={styles.header} style={{ "--cabins": cabins.length } as CSSProperties}>
        {/* Keeps the room of the full tabs, so that nothing below moves when they shrink. */}
        <div className={styles.room} aria-hidden>
          {cabins.map((cabin) => (
            <span key={cabin} className={styles.tab}>
              <CabinTab {...header} cabin={cabin} />
            </span>
          ))}
        </div>
        <TabList className={styles.tabs}>
          {cabins.map((cabin) => (
            <TabOfCabin key={cabin} {...header} cabin={cabin} />
          ))}
        </TabList>
      </div>
      <div role="tabpanel" aria-label={header.labels[selectedCabin ?? ""]}>
        {children}
      </div>
    </div>
  );
});

type TabProps = Omit<Props, "children"> & { cabin: string };

const TabOfCabin = observer(function TabOfCabin(tab: TabProps) {
  const price = useId();
  return (
    <TabButton
      isSelected={tab.cabin === tab.selectedCabin}
      onClick={() => tab.cabin !== tab.selectedCabin && tab.onSelect(tab.cabin)}
      className={styles.tab}
      data-cabin={tab.cabin === "eco" ? "eco" : "other"}
      aria-label={tab.labels[tab.cabin]}
      aria-describedby={price}
    >
      <CabinTab {...tab} priceId={price} />
    </TabButton>
  );
});

const CabinTab = observer(function CabinTab(tab: TabProps & { priceId?: string }) {
  const { cabin, labels, cheapestByCabin, dictionaries, priceId } = tab;
  const price = effectivePrice(cheapestByCabin.get(cabin));
  return (
    <>
      <span className={styles.title}>
        <span className={styles.name}>{labels[cabin]}</span>
      </span>
      <span id={priceId} className={styles.price}>
        {price && (
          <span>
            {translate("booking_fare_selection_rate_from", {
              currency: price.currencyCode ?? "",
              price: formatPrice(price, dictionaries, { showsCurrency: false }),
            })}
          </span>
        )}
      </span>
    </>
  );
});

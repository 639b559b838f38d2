import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabs } from "#/design/base/bars/app_tabs";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import styles from "./tab_pages_gallery.module.css";
import { TabbedPagesView } from "./tabbed_pages_view";
import { TripTabsView } from "./trip_tabs_view";

const soon = () => new Promise((done) => setTimeout(done, 1200));
const cities = ["Athens", "Bergen", "Copenhagen", "Dublin", "Edinburgh", "Florence", "Geneva", "Helsinki"];
const rows = (count: number, of: string) =>
  Array.from({ length: count }, (_, place) => `${of} ${cities[place % cities.length]}, ${place + 1}`).map(
    (text) => (
      <p key={text} className={styles.row}>
        {text}
      </p>
    ),
  );
const inbox = ["All", "Flight", "Promos", "Loyalty", "Others"];
const noTrips = <p className={styles.empty}>No trips yet</p>;
const heading = <h2 key="heading">Your trips</h2>;

/** The inbox's tabs, lists that load more, and lists without entries. */
export default observer(function TabPagesGallery() {
  const [kind, setKind] = useState(0);
  const [news, setNews] = useState<string[]>([]);
  const report = (text: string) => setNews([text, ...news].slice(0, 3));
  const kinds: ReactNode[] = [
    <TabbedPagesView
      key="inbox"
      tabs={inbox.map((name) => ({ name, label: name }))}
      tabPages={inbox.map((name, place) => <div key={name}>{rows(place === 3 ? 2 : 40, name)}</div>)}
      onTabChanged={(name, index) => report(`${index} ${name}`)}
      label="Messages"
    />,
    <Trips key="trips" onTabChanged={(index) => report(`${index}`)} />,
    <TripTabsView
      key="empty"
      tabs={["Upcoming", "Past"]}
      firstTabEntries={[heading]}
      secondTabEntries={[heading]}
      hasHeadings
      emptyView={noTrips}
      onRefresh={soon}
    />,
  ];
  return (
    <div className={styles.frame}>
      <AppTabs selected={kind} onSelect={setKind}>
        <AppTabBar tabs={["Inbox", "Trips", "No trips"]} padding="0 10px" label="Example" />
      </AppTabs>
      <output>Changed to: {news.join(" ← ")}</output>
      {kinds[kind]}
    </div>
  );
});

const Trips = observer(function Trips({ onTabChanged }: { onTabChanged: (index: number) => void }) {
  const [count, setCount] = useState(6);
  const [isLoading, setLoading] = useState(false);
  const loadMore = async () => {
    setLoading(true);
    await soon();
    setCount(count + 6);
    setLoading(false);
  };
  return (
    <TripTabsView
      tabs={["Upcoming trips", "Past trips"]}
      firstTabEntries={[heading, ...rows(count, "To")]}
      secondTabEntries={[heading, ...rows(3, "Back from")]}
      hasHeadings
      emptyView={noTrips}
      onTabChanged={onTabChanged}
      onRefresh={soon}
      onLoadMore={loadMore}
      loadMoreLabel="Load more"
      loadMoreIcon={<AppSvgIcon name="chevron_left" size={18} color="primary1.base" />}
      isLoadingMore={isLoading}
      loadingPlaceholder={<ShimmerBox height={53} />}
      hasNoMore={count > 12}
    />
  );
});

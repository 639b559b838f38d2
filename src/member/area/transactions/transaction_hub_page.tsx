import { observer } from "mobx-react-lite";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { AppPage } from "#/design/base/page/app_page";
import { PagedList } from "#/design/base/page/paged_list";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { PointsType } from "#/member/session/points_activities";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { FadingButtonScrollView } from "./fading_button_scroll_view";
import { TransactionHubCtrl } from "./transaction_hub_ctrl";
import styles from "./transaction_hub_page.module.css";
import { drawTransaction, TransactionPlaceholder } from "./transaction_row";

/** How many movements fill a screen. Fewer may be too few to scroll. */
const SCREENFUL = 15;

export const provide: Provide<"/transaction"> = (scope) =>
  scope.provide(TransactionHubCtrl, () => new TransactionHubCtrl());

/** All that members have earned and spent, month by month. */
export default observer(function TransactionHubPage() {
  const tabs = PointsType.values.map((type) => ({
    name: type,
    label: translate(`transaction_hub_tab_${type}_points`),
  }));
  const title = translate("transaction_hub_title");
  return (
    <AppPage title={title} selfScrolling>
      <TabbedPagesView
        label={title}
        tabs={tabs}
        tabPages={tabs.map(({ name, label }) => <TransactionTab key={name} type={name} label={label} />)}
      />
    </AppPage>
  );
});

const TransactionTab = observer(function TransactionTab({
  type,
  label,
}: {
  type: PointsType;
  label: string;
}) {
  const hub = useCtrl(TransactionHubCtrl);
  const list = hub.lists[type];
  return (
    <FadingButtonScrollView
      // The list of another year begins at its top.
      key={hub.year}
      buttonLabel={translate("transaction_hub_filter_cta")}
      buttonIcon={<AppSvgIcon name="img_filter" color="currentColor" />}
      onPress={() => chooseYear(hub)}
      stays={hub.year !== "" || (list.isComplete && list.items.length < SCREENFUL)}
    >
      <RefreshableView onRefresh={list.refresh}>
        <PagedList
          list={list}
          label={label}
          drawItem={drawTransaction}
          placeholder={<TransactionPlaceholder />}
          emptyView={<NoTransactions />}
        />
      </RefreshableView>
    </FadingButtonScrollView>
  );
});

async function chooseYear(hub: TransactionHubCtrl): Promise<void> {
  const year = await showOptionSheet({
    title: translate("transaction_hub_filter_title"),
    items: hub.yearOptions,
    optionOf: (option) => ({
      id: option,
      label: option || translate("transaction_hub_filter_latest_transaction"),
    }),
    selected: hub.year,
    handle: "Transaction Hub Filter Bottom Sheet",
    sheet: { height: 0.65 },
  });
  if (year !== undefined) hub.chooseYear(year);
}

const NoTransactions = observer(function NoTransactions() {
  return (
    <div className={styles.empty}>
      <AppImage
        source={resolveImageSource("icon_no_transaction")}
        width={160}
        height={120}
        label={ownText`empty`}
      />
      <p>{translate("transaction_hub_empty_title")}</p>
    </div>
  );
});

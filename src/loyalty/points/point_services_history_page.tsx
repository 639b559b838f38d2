import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { PagedList } from "#/design/base/page/paged_list";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { PointServicesHistoryCtrl } from "./point_services_history_ctrl";
import styles from "./point_services_history_page.module.css";
import { PointServiceHistoryCard } from "./views/history_card";

export const provide: Provide<"/points_services_history"> = (scope) =>
  scope.provide(PointServicesHistoryCtrl, () => new PointServicesHistoryCtrl());

export default observer(function PointServicesHistoryPage() {
  const { orders } = useCtrl(PointServicesHistoryCtrl);
  const title = translate("point_service_history");
  return (
    <AppPage title={title} onRefresh={orders.refresh}>
      <div className={styles.list}>
        <PagedList
          list={orders}
          label={title}
          className={styles.cards}
          drawItem={(order) => <PointServiceHistoryCard order={order} />}
          placeholder={<ShimmerBox height={146} radius={12} />}
          emptyView={<PointServiceHistoryEmptyView />}
        />
      </div>
    </AppPage>
  );
});

const PointServiceHistoryEmptyView = observer(function PointServiceHistoryEmptyView() {
  return (
    <div className={styles.empty}>
      <AppSvgIcon name="no_transaction" size={96} />
      <p>{translate("point_service_history_empty")}</p>
    </div>
  );
});

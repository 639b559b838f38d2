import { observer } from "mobx-react-lite";
import { navigationButtonNames } from "#/analytics/tables/navigation_button_names";
import { trackButtonTap } from "#/analytics/tracking";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { openPointOrders, POINT_ORDERS } from "#/loyalty/points/open_point_orders";
import { ownText } from "#/toolkit/own_text";

/** Leads from the page of that route to all orders of points. */
export const HistoryButton = observer(function HistoryButton({ route }: { route: string }) {
  const open = () => {
    trackButtonTap(navigationButtonNames[POINT_ORDERS] ?? "", route);
    void openPointOrders();
  };
  return (
    <TapArea label={ownText`point service history`} onTap={open}>
      <AppSvgIcon name="point_services_history" color="neutral1.base" />
    </TapArea>
  );
});

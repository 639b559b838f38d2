import { observer } from "mobx-react-lite";
import { navigationButtonNames } from "#/analytics/tables/navigation_button_names";
import { trackButtonTap } from "#/analytics/tracking";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";

const HISTORY = "/points_services_history";

/** Leads from the page of that route to all orders of points. */
export const HistoryButton = observer(function HistoryButton({ route }: { route: string }) {
  const open = () => {
    trackButtonTap(navigationButtonNames[HISTORY] ?? "", route);
    void appNavigator.open(HISTORY);
  };
  return (
    <TapArea label={ownText`point service history`} onTap={open}>
      <AppSvgIcon name="point_services_history" color="neutral1.base" />
    </TapArea>
  );
});

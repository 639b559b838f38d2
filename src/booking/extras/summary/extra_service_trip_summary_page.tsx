import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { ExtraServiceTripSummaryCtrl } from "./extra_service_trip_summary_ctrl";
import { ExtraServiceSummaryList } from "./views/extra_service_summary_list";

export const provide: Provide<"/extra_service_trip_summary_page"> = (scope, args) =>
  scope.provide(ExtraServiceTripSummaryCtrl, () => new ExtraServiceTripSummaryCtrl(args));

export default observer(function ExtraServiceTripSummaryPage() {
  const summary = useCtrl(ExtraServiceTripSummaryCtrl);
  const { error, ready, args } = summary;
  return (
    <AppPage
      title={translate("booking_extra_services")}
      leading={null}
      trailing={<ToolbarCloseButton />}
      loading={!ready}
      failure={
        error && {
          image: buildPngAssetImage("general-error", 200),
          title: error.title,
          message: error.description,
          buttonLabel: translate("booking_error_try_again"),
          onRetry: () => summary.load(),
        }
      }
    >
      <ExtraServiceSummaryList
        categories={summary.categories}
        onEdit={() => summary.confirmEdit()}
        balanceText={args.fareFreezePayBalance}
        holdExpiry={args.fareFreezeExpiryTime}
      />
    </AppPage>
  );
});

import { observer } from "mobx-react-lite";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { useUnsaved } from "#/design/forms/unsaved";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { PointServicesCtrl } from "./point_services_ctrl";
import { HistoryButton } from "./views/history_button";
import { PointServiceFormView } from "./views/point_service_form_view";
import { PointServiceSelector } from "./views/point_service_selector";

export const provide: Provide<"/points_services"> = (scope) =>
  scope.provide(PointServicesCtrl, () => new PointServicesCtrl());

export default observer(function PointServicesPage() {
  const services = useCtrl(PointServicesCtrl);
  const { form } = services;
  const { products, failure, isLoading, round } = form;
  const title = translate("point_services_title");
  useUnsaved(() => services.hasEntries);
  return (
    <>
      <AppPage
        bar={
          <AppToolbar
            title={title}
            leading={<ToolbarBackButton title={title} />}
            trailing={<HistoryButton route="/points_services" />}
            bottom={<PointServiceSelector />}
          />
        }
        loading={!products.length}
        failure={failure && { ...failure, isLoading, onRetry: () => services.load() }}
      >
        <PointServiceFormView key={`${form.type} ${round}`} form={form} />
      </AppPage>
      {services.isBusy && <LoadingOverlay />}
    </>
  );
});

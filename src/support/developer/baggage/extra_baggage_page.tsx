import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { ExtraBaggageCtrl } from "./extra_baggage_ctrl";
import { ExtraBaggageButtons, ExtraBaggageStepper } from "./extra_baggage_stepper";

export const provide: Provide<"/extra_baggage"> = (scope) =>
  scope.provide(ExtraBaggageCtrl, () => new ExtraBaggageCtrl());

export default observer(function ExtraBaggagePage() {
  const baggage = useCtrl(ExtraBaggageCtrl);
  return (
    <AppPage
      title={translate("check_in_extra_baggage")}
      trailing={<ToolbarCloseButton />}
      footer={
        <ExtraBaggageButtons
          cancelLabel={translate("cancel")}
          confirmLabel={translate("confirm")}
          canConfirm={baggage.hasSelection}
          onClose={() => baggage.closeExtraBaggage()}
        />
      }
    >
      <ExtraBaggageStepper
        routeLabel="QVZ - LHR"
        infoText={translate("check_in_extra_baggage_info")}
        items={baggage.items}
        onStep={(index, isIncrease) => baggage.changeExtraBaggage(index, isIncrease)}
      />
    </AppPage>
  );
});

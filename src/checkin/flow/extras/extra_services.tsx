import { observer } from "mobx-react-lite";
import { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { CheckInFlowFrame } from "#/checkin/flow/check_in_flow_frame";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./extra_services.module.css";

/** What people have chosen and not paid, and the way on. */
export default observer(function ExtraServicesStep() {
  const flow = useCtrl(CheckInFlowCtrl);
  const { currency, amount } = flow.unpaidItems?.total ?? {};
  return (
    <CheckInFlowFrame
      footer={
        <BottomActionButton
          label={translate("check_in_extra_services_continue")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          enabled
          loading={false}
          onPressed={() => flow.continueAfterExtras()}
        />
      }
    >
      <div className={styles.content}>
        <h2>{translate("check_in_extra_services_title")}</h2>
        <p>
          {flow.hasUnpaidItems
            ? translate("check_in_extra_services_unpaid", { amount: `${currency} ${amount}` })
            : translate("check_in_extra_services_nothing_unpaid")}
        </p>
      </div>
    </CheckInFlowFrame>
  );
});

import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { DashedBorderBox } from "#/design/base/drawing/dashed_border_box";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { SelectorField } from "#/design/forms/fields/selector_field";
import { nameWithNumber } from "#/loyalty/nominees/rules/nominee_status";
import type { TransferPointsForm } from "#/loyalty/points/forms/transfer_points_form";
import { PointServicesCtrl } from "#/loyalty/points/point_services_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./transfer_receiver.module.css";

/** Which nominee the points are for. Who has none is led to the page where people are named. */
export const TransferReceiver = observer(function TransferReceiver({ form }: { form: TransferPointsForm }) {
  const services = useCtrl(PointServicesCtrl);
  const { nominees, selectedNominee } = form;
  if (nominees.length) {
    return (
      <SelectorField
        label={translate("point_services_pelora_transfer_drop_down_hint")}
        value={selectedNominee && nameWithNumber(selectedNominee)}
        showLabel
        needed={translate("add_nominee_form_header")}
        fillColor="neutral2.ulight"
        borderColor="neutral2.light"
        textStyle={{ type: "b1", color: "primary1.base" }}
        onTap={() => services.chooseNominee(form)}
      />
    );
  }
  const title = translate("point_services_pelora_transfer_points_add_nominee_title");
  return (
    <div className={styles.add}>
      <TapArea
        label={ownText`tap on ${title}`}
        onTap={() => services.manageNominees(form, "Add Nominee Button")}
      >
        <DashedBorderBox
          colour="neutral2.light"
          radius={12}
          strokeWidth={1.5}
          dashPattern={[4, 4]}
          padding="15px"
        >
          <span className={styles.title}>
            <AppSvgIcon name="add_blue" color="primary1.base" />
            {title}
          </span>
        </DashedBorderBox>
      </TapArea>
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./pass_deliveries.module.css";

/**
 * The text of a failed delivery. It is no alert: each traveller of a flight has it, and it would be read out for all of them.
 */
export const DeliveryErrorText = observer(function DeliveryErrorText({ message }: { message: string }) {
  const title = translate("check_in_boarding_pass_delivery_error_title");
  return (
    <div className={styles.error}>
      <AppSvgIcon name="icon_info" size={15} color="semantic4.base" label={title} />
      <span>{message}</span>
    </div>
  );
});

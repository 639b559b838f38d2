import { observer } from "mobx-react-lite";
import { settings } from "#/core/settings";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./pre_order_meal_dialog.module.css";

const PICTURE = `${settings.hosts.site}/content/dam/zq/dsp/general/upsell/pre-order.png`;

/** Asks whether people want to order a meal now. Answers nothing when they have only closed the question. */
export const showPreOrderMealDialog = (isBusiness: boolean): Promise<boolean | undefined> =>
  showSheet<boolean>((close) => <PreOrderMealDialog isBusiness={isBusiness} onAnswer={close} />);

const PreOrderMealDialog = observer(function PreOrderMealDialog(dialog: {
  isBusiness: boolean;
  onAnswer: (wantsMeal: boolean) => void;
}) {
  const { isBusiness, onAnswer } = dialog;
  const title = isBusiness ? "booking_preorder_business_meal_title" : "booking_preorder_title";
  return (
    <div className={styles.dialog}>
      <div className={styles.picture}>
        <AppImage source={PICTURE} width="100%" height={220} fit="cover" />
        <div className={styles.words}>
          <h2 id={useTitleId()}>{translate(title)}</h2>
          <p>
            {translate("booking_preorder_des")}
            {isBusiness && ` ${translate("booking_preorder_des_with_meal_order")}`}
          </p>
        </div>
      </div>
      <ul>
        {["booking_preorder1", "booking_preorder2", "booking_preorder3"].map((reason) => (
          <li key={reason}>
            <AppSvgIcon name="ci_check_circle" size={20} color="secondary2.base" />
            {translate(reason)}
          </li>
        ))}
      </ul>
      <div className={styles.buttons}>
        <AppButton label={translate("preorder_now")} width="100%" onPress={() => onAnswer(true)} />
        <AppSecondaryButton label={translate("no_continue")} width="100%" onPress={() => onAnswer(false)} />
      </div>
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { CountStepper } from "#/design/base/buttons/count_stepper";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { PointsChip } from "#/loyalty/vouchers/views/points_chip";
import { VariantChoice } from "#/loyalty/vouchers/views/variant_choice";
import { useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import type { VoucherAddToCartCtrl } from "./voucher_add_to_cart_ctrl";
import styles from "./voucher_add_to_cart_sheet.module.css";

interface Props {
  cart: VoucherAddToCartCtrl;
  onQuantity: () => void;
  onProceed: () => void;
}

export const VoucherAddToCartSheet = observer(function VoucherAddToCartSheet(sheet: Props) {
  const { cart, onQuantity, onProceed } = sheet;
  const { quantity, hasTooFewPoints, options } = cart;
  const change = (by: 1 | -1) => {
    cart.changeQuantity(by);
    onQuantity();
  };
  return (
    <BottomSheetPanel header={<SheetHandle label="Add To Cart Bottom Sheet" />} fillContent={false}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{cart.title}</h2>
        <div className={styles.row}>
          <span>{translate("zq_voucher_revamp_total_point_required_label")}</span>
          <output>
            <PointsChip text={`${cart.totalPoints} ${cart.currencyText}`} />
          </output>
        </div>
        <p role="status" className={styles.alert}>
          {hasTooFewPoints && (
            <>
              <AppSvgIcon name="circle-exclamation" size={18} color="currentColor" />
              {translate("zq_voucher_revamp_not_enough_pts_alert")}
            </>
          )}
        </p>
        {options.length > 0 && (
          <VariantChoice
            variants={options}
            selected={cart.selectedOption}
            onSelect={(option) => cart.selectOption(option)}
          />
        )}
        <div className={styles.row}>
          <span>{translate("zq_voucher_revamp_quantity_label")}</span>
          <CountStepper
            count={quantity}
            isAtStart={quantity <= 1}
            isAtEnd={quantity >= cart.maxQuantity}
            removeLabel={`remove ${quantity} from cart`}
            addLabel="update"
            onRemove={() => change(-1)}
            onAdd={() => change(1)}
          />
        </div>
        <AppButton
          label={translate("zq_voucher_revamp_proceed_title")}
          backgroundColor={hasTooFewPoints ? "neutral2.base" : "primary1.base"}
          onPress={cart.isChosen ? onProceed : undefined}
        />
      </div>
    </BottomSheetPanel>
  );
});

import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { CountStepper } from "#/design/base/buttons/count_stepper";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { pointsText } from "#/loyalty/vouchers/rules/voucher_points";
import { PointsChip } from "#/loyalty/vouchers/views/points_chip";
import { useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./voucher_add_to_cart_sheet.module.css";

/** The keys of the sheet's texts. */
export interface CartSheetTexts {
  readonly points: string;
  readonly tooFew: string;
  readonly quantity: string;
  readonly proceed: string;
}

interface Props {
  title: string;
  texts: CartSheetTexts;
  /** How many, in points, and the most there can be. */
  cart: {
    readonly quantity: number;
    readonly maxQuantity: number;
    readonly totalPoints: number;
    readonly hasTooFewPoints: boolean;
    changeQuantity(by: 1 | -1): void;
  };
  currency: string;
  /** The forms to choose from. */
  options?: ReactNode;
  /** Leads on from the sheet. Without it, something has to be chosen first. */
  onProceed: (() => void) | undefined;
}

export const VoucherAddToCartSheet = observer(function VoucherAddToCartSheet(sheet: Props) {
  const { title, texts, cart, currency, options, onProceed } = sheet;
  const { quantity, hasTooFewPoints } = cart;
  return (
    <BottomSheetPanel header={<SheetHandle label={ownText`Add To Cart Bottom Sheet`} />} fillContent={false}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{title}</h2>
        <div className={styles.row}>
          <span>{translate(texts.points)}</span>
          <output>
            <PointsChip text={`${pointsText(cart.totalPoints)} ${currency}`} />
          </output>
        </div>
        <p role="status" className={styles.alert}>
          {hasTooFewPoints && (
            <>
              <AppSvgIcon name="circle-exclamation" size={18} color="currentColor" />
              {translate(texts.tooFew)}
            </>
          )}
        </p>
        {options}
        <div className={styles.row}>
          <span>{translate(texts.quantity)}</span>
          <CountStepper
            count={quantity}
            isAtStart={quantity <= 1}
            isAtEnd={quantity >= cart.maxQuantity}
            removeLabel={ownText`remove ${quantity} from cart`}
            addLabel={ownText`update`}
            onRemove={() => cart.changeQuantity(-1)}
            onAdd={() => cart.changeQuantity(1)}
          />
        </div>
        <AppButton
          label={translate(texts.proceed)}
          backgroundColor={hasTooFewPoints ? "neutral2.base" : "primary1.base"}
          onPress={onProceed}
        />
      </div>
    </BottomSheetPanel>
  );
});

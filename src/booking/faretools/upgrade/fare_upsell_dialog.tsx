import { observer } from "mobx-react-lite";
import type { UpsellTeaserRule } from "#/booking/config/flight_selection_page_config";
import { characteristicText } from "#/booking/fare/views/characteristic_text";
import type { FareFamilyAttributes } from "#/booking/model/fare_attributes";
import { openLinkTarget } from "#/core/link_target";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { HtmlText } from "#/design/base/texts/html_text";
import { useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./fare_upsell_dialog.module.css";

interface Offer {
  teaser: UpsellTeaserRule;
  /** The family of the fare chosen. */
  currentFamily: FareFamilyAttributes | undefined;
  /** The name of the better fare. */
  fare: string;
  /** What the better fare costs more, as people read it. */
  priceDifference: string;
}

/** Offers a better fare. Answers whether people take it, or nothing when they go back to the page. */
export const showFareUpsellDialog = (offer: Offer): Promise<boolean | undefined> =>
  showSheet<boolean>((close) => <FareUpsellDialog {...offer} onAnswer={close} />, { isClear: true });

export const FareUpsellDialog = observer(function FareUpsellDialog(
  dialog: Offer & { onAnswer: (wantsIt: boolean) => void },
) {
  const { teaser, currentFamily, fare, priceDifference, onAnswer } = dialog;
  const comparisons = currentFamily?.upsellComparisons ?? [];
  return (
    <div className={styles.dialog}>
      <div className={styles.picture}>
        <AppImage source={teaser.backgroundImage ?? ""} />
      </div>
      <div className={styles.offer}>
        <h2 id={useTitleId()}>{translate("booking_upsell_comfort")}</h2>
        <p className={styles.price}>
          {translate("booking_upsell_upgrade", { fare })} <strong>{priceDifference}</strong>
        </p>
        {comparisons.length > 0 && (
          <>
            <ul>
              {comparisons.map((comparison, position) => (
                <li key={comparison.id ?? position}>
                  <AppSvgIcon name="ci_check_circle" size={14} color="neutral1.base" />
                  <HtmlText html={characteristicText(comparison)} onLinkTap={openLinkTarget} />
                </li>
              ))}
            </ul>
            <p>{translate("booking_upsell_and_more")}</p>
          </>
        )}
        <AppButton
          label={translate("booking_upsell_btn_upgrade")}
          labelStyle={{ type: "b2", color: "primary1.base" }}
          backgroundColor="neutral1.base"
          width="100%"
          onPress={() => onAnswer(true)}
        />
        <AppSecondaryButton
          label={translate("booking_upsell_btn_continue")}
          labelStyle={{ type: "b2", color: "neutral1.base" }}
          borderColor="neutral1.base"
          width="100%"
          onPress={() => onAnswer(false)}
        />
      </div>
    </div>
  );
});

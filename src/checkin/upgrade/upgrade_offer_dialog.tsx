import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { settings } from "#/core/settings";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { Picture } from "#/design/base/pictures/picture";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./upgrade_offer_dialog.module.css";

const PICTURE = `${settings.hosts.site}/content/dam/kvr/mobile_app/zqu/ZQUimage.png`;

/**
 * Shows the offer of an upgrade. Answers whether people want to see it. When they don't, they go on to check-in, which closes
 * this dialog. Back leads to neither.
 */
export const showUpgradeOffer = (goOn: () => Promise<void>): Promise<boolean | undefined> =>
  showDialog<boolean>((close) => <UpgradeOfferDialog onDecline={goOn} onEnd={close} />, {
    ignoresTapsBeside: true,
    provide: (scope) => scope.provide(UpgradeOfferCtrl, () => new UpgradeOfferCtrl()),
  });

class UpgradeOfferCtrl extends BaseCtrl {
  @observable accessor isBusy = false;

  /** Keeps the dialog once check-in has begun, since that would open all the same. */
  override onBack(): boolean {
    return this.isBusy;
  }
}

const track = (label: string): void => trackCheckInAction(`ZQ Upgrade Dialog - ${label}`, "/check_in");

const UpgradeOfferDialog = observer(function UpgradeOfferDialog(dialog: {
  onDecline: () => Promise<void>;
  onEnd: (isAccepted: boolean) => void;
}) {
  const offer = useCtrl(UpgradeOfferCtrl);
  const { isBusy } = offer;
  const yes = translate("alert_positive");
  const no = translate("zq_upgrade_no_just_check_in");
  const accept = () => {
    track(yes);
    dialog.onEnd(true);
  };
  const decline = async () => {
    track(no);
    offer.isBusy = true;
    try {
      await dialog.onDecline();
    } finally {
      dialog.onEnd(false);
    }
  };
  return (
    <>
      <div className={styles.picture}>
        <Picture
          address={PICTURE}
          width="100%"
          height="100%"
          fit="cover"
          fallbackView={<span className={styles.missing}>{ownText`Unable to load image`}</span>}
        />
      </div>
      <AppDialog
        title={translate("zq_upgrade_title")}
        message={translate("zq_upgrade_description")}
        secondaryButton={
          <div className={styles.decline}>
            <BusyBox isBusy={isBusy}>
              <AppSecondaryButton label={no} width="100%" padding="15px" onPress={decline} />
            </BusyBox>
          </div>
        }
        primaryButton={
          <div className={styles.accept}>
            <AppButton label={yes} width="100%" padding="15px" onPress={isBusy ? undefined : accept} />
          </div>
        }
      />
    </>
  );
});

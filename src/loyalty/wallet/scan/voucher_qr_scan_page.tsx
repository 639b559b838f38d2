import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { CornerFramePainter } from "#/design/base/drawing/painters";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { CodeScanner } from "#/design/cards/content/code_scanner";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./scan_built_in_texts";
import { VoucherQrScanCtrl } from "./voucher_qr_scan_ctrl";
import styles from "./voucher_qr_scan_page.module.css";

addBuiltInTexts(texts);

export const provide: Provide<"/zqvoucher_qr_scan_page"> = (scope, { reqIds, type, location: locations }) =>
  scope.provide(VoucherQrScanCtrl, () => new VoucherQrScanCtrl({ registryIds: reqIds, type, locations }));

/** Members hold the phone before the code of the outlet. */
export default observer(function VoucherQrScanPage() {
  const scan = useCtrl(VoucherQrScanCtrl);
  return (
    <div className={styles.page}>
      <CodeScanner
        isActive={scan.isWatching}
        hasLight={scan.hasLight}
        onCode={(code) => scan.onScan(code)}
        onNoCamera={() => {
          scan.hasNoCamera = true;
        }}
      />
      <header className={styles.bar}>
        <h1 id={useTitleId()}>{translate("zq_voucher_revamp_scan_qr_code_title")}</h1>
        <TapArea label={translate("alert_close_label")} onTap={() => scan.close()}>
          <AppSvgIcon name="icon_close" color="neutral1.base" />
        </TapArea>
      </header>
      <div className={styles.middle}>
        {scan.hasNoCamera ? (
          <NoCamera />
        ) : (
          <>
            <p>{translate("zq_voucher_revamp_scan_qr_code_desc")}</p>
            <div className={styles.window}>
              <CornerFramePainter />
            </div>
          </>
        )}
      </div>
      {!scan.hasNoCamera && (
        <div className={styles.light}>
          <TapArea
            label={scan.hasLight ? ownText`Toggle Flash On` : ownText`Toggle Flash Off`}
            onTap={() => {
              scan.hasLight = !scan.hasLight;
            }}
          >
            <AppSvgIcon
              name={scan.hasLight ? "img_flash_on" : "img_flash_off"}
              size={32}
              color="neutral1.base"
            />
          </TapArea>
        </div>
      )}
    </div>
  );
});

const NoCamera = observer(function NoCamera() {
  const scan = useCtrl(VoucherQrScanCtrl);
  return (
    <div role="alert" className={styles.failure}>
      <p>{translate("zq_voucher_revamp_no_camera")}</p>
      <AppButton
        label={translate("alert_try_again")}
        onPress={() => {
          scan.hasNoCamera = false;
        }}
      />
      <AppSecondaryButton
        label={translate("side_menu_settings")}
        labelStyle={{ type: "b2", color: "neutral1.base" }}
        borderColor="neutral1.base"
        onPress={() => scan.openSettings()}
      />
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import { BusyActionWrapper } from "#/design/forms/waiting/busy_action_wrapper";
import { ownText } from "#/toolkit/own_text";
import styles from "./pass_deliveries.module.css";

export const SamsungWalletButton = observer(function SamsungWalletButton(button: {
  onAdd: () => Promise<void>;
}) {
  return (
    <BusyActionWrapper>
      {(setBusy) => (
        <div className={styles.wallet}>
          <TapArea
            label={ownText`Add to Samsung Wallet`}
            onTap={async () => {
              setBusy(true);
              await button.onAdd().finally(() => setBusy(false));
            }}
          >
            <AppImage source={resolveImageSource("samsung_icon_atw")} width={224} height={56} />
          </TapArea>
        </div>
      )}
    </BusyActionWrapper>
  );
});

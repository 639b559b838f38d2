import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { CheckRow } from "#/design/forms/fields/check_row";
import { FormButtons } from "#/member/profile/shared/form_buttons";
import { useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { OtpDeliveryChannel } from "./account_settings_service";
import styles from "./login_settings_tab.module.css";

interface ChannelChoice {
  readonly currentChannel: OtpDeliveryChannel | undefined;
  readonly isSaving: boolean;
  /** Saves the choice. Answers whether the airline has taken it. */
  saveOtpChannel(channel: OtpDeliveryChannel): Promise<boolean>;
}

/** Has the member choose how one-time passwords arrive. Answers whether a choice was saved. */
export const showOtpChannelSheet = (account: ChannelChoice): Promise<boolean | undefined> =>
  showSheet<boolean>((close) => <OtpChannelSheet account={account} onClose={close} />);

const labelKeys = {
  whatsapp: "account_settings_otp_delivey_channel_whatsapp",
  sms: "account_settings_otp_delivey_channel_sms",
} satisfies Record<OtpDeliveryChannel, string>;

export const channelLabel = (channel: OtpDeliveryChannel): string => translate(labelKeys[channel]);

const OtpChannelSheet = observer(function OtpChannelSheet(sheet: {
  account: ChannelChoice;
  onClose: (isSaved?: boolean) => void;
}) {
  const { account, onClose } = sheet;
  const [selectedChannel, select] = useState(account.currentChannel);
  const titleId = useTitleId();
  const save = async (channel: OtpDeliveryChannel) => onClose(await account.saveOtpChannel(channel));
  return (
    <BottomSheetPanel
      fillContent={false}
      header={<SheetHandle label={ownText`Preferred Login Setting Bottom Sheet`} />}
    >
      <div className={styles.sheet}>
        <h2 id={titleId}>{translate("account_settings_otp_delivery_channel_title")}</h2>
        <p>{translate("account_settings_otp_delivery_channel_desc")}</p>
        <div role="radiogroup" className={styles.channels} aria-labelledby={titleId}>
          {OtpDeliveryChannel.values.map((channel) => (
            <CheckRow
              key={channel}
              group="otp_delivery_channel"
              label={channelLabel(channel)}
              value={channel === selectedChannel}
              disabled={account.isSaving}
              onChanged={() => select(channel)}
            />
          ))}
        </div>
        <FormButtons isBusy={account.isSaving}>
          <AppSecondaryButton label={translate("cancel")} padding="15px" onPress={() => onClose()} />
          <AppButton
            label={translate("update")}
            padding="15px"
            onPress={selectedChannel && (() => save(selectedChannel))}
          />
        </FormButtons>
      </div>
    </BottomSheetPanel>
  );
});

import { observer } from "mobx-react-lite";
import { type ReactNode, useId } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { ShownField } from "#/member/profile/shared/shown_field";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { AccountSettingsCtrl } from "./account_settings_ctrl";
import styles from "./login_settings_tab.module.css";
import { channelLabel } from "./otp_channel_sheet";

export const LoginSettingsTab = observer(function LoginSettingsTab() {
  const account = useCtrl(AccountSettingsCtrl);
  const { currentChannel } = account;
  return (
    <div className={styles.tab}>
      <Section title={translate("account_settings_log_in_details")}>
        <div className={styles.card}>
          <ShownField label={translate("account_settings_text_field_label")} value={account.email} />
          <AppButton
            label={translate("account_settings_button_label")}
            width="100%"
            padding="15px"
            onPress={() => account.openPasswordResetFlow()}
          />
        </div>
      </Section>
      <Section title={translate("account_settings_connected_account_title")}>
        <p>{translate("account_settings_connected_account_desc")}</p>
        <OutdatedNotice record={account.accounts} />
        {account.isLoading && !account.connectedIssuers ? (
          <LoadingAnimationView />
        ) : (
          <>
            <ConnectedAccount
              issuer="google.com"
              icon="ico_google"
              label={translate("account_settings_item_account_type_google")}
            />
            <ConnectedAccount
              issuer="apple.com"
              icon="ico_apple"
              label={translate("account_settings_item_account_type_apple")}
            />
          </>
        )}
      </Section>
      {account.hasChannels && (
        <Section title={translate("account_settings_preferred_login_settings_title")}>
          <OutdatedNotice record={account.loginSettings} />
          <SettingRow
            icon="ico_otp_delivery"
            label={translate("account_settings_otp_delivery_channel_title")}
            value={currentChannel ? channelLabel(currentChannel) : "-"}
            onTap={() => account.editChannel()}
          >
            <span className={styles.action}>{translate("my_account_edit")}</span>
          </SettingRow>
        </Section>
      )}
    </div>
  );
});

const Section = observer(function Section({ title, children }: { title: string; children: ReactNode }) {
  const id = useId();
  return (
    <section className={styles.section} aria-labelledby={id}>
      <h2 id={id}>{title}</h2>
      {children}
    </section>
  );
});

const ConnectedAccount = observer(function ConnectedAccount(row: {
  issuer: string;
  icon: string;
  label: string;
}) {
  const { issuer, icon, label } = row;
  const account = useCtrl(AccountSettingsCtrl);
  const isConnected = account.isConnected(issuer);
  const isKnown = isConnected !== undefined;
  const status = isConnected
    ? translate("account_settings_item_status_connected")
    : translate("account_settings_item_status_not_connected");
  return (
    <SettingRow
      icon={icon}
      label={label}
      value={isKnown && status}
      onTap={() => account.changeConnection(issuer)}
    >
      {isKnown && (
        <span className={styles.action} data-takes-away={isConnected}>
          <AppSvgIcon
            name={isConnected ? "ico_disconnect" : "ico_connect"}
            size={16}
            color={isConnected ? "semantic4.base" : "primary1.base"}
          />
          {isConnected
            ? translate("account_settings_item_action_disconnect")
            : translate("account_settings_item_action_connect")}
        </span>
      )}
    </SettingRow>
  );
});

/** A row of the settings, all of which reacts to a tap. */
const SettingRow = observer(function SettingRow(row: {
  icon: string;
  label: string;
  /** What is set; without a value, only the label stands there. */
  value: string | false;
  onTap: () => unknown;
  children: ReactNode;
}) {
  const { busy, press } = usePress(row.onTap);
  return (
    <button type="button" className={styles.row} aria-disabled={busy || undefined} onClick={press}>
      <AppSvgIcon name={row.icon} size={24} />
      <span className={styles.words}>
        <span>{row.label}</span>
        {row.value && <span>{row.value}</span>}
      </span>
      {row.children}
    </button>
  );
});

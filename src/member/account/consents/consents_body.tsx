import { observer } from "mobx-react-lite";
import { useEffect, useId, useRef } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import { useUnsaved } from "#/design/forms/unsaved";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { buttonLook } from "#/member/account/button_look";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./consents_body.module.css";
import { ConsentsCtrl } from "./consents_ctrl";
import type { ConsentChannel, ConsentGroup } from "./consents_service";

const channels: readonly (readonly [ConsentChannel, labelKey: string])[] = [
  ["email", "contact_info_email"],
  ["phone", "phone_call"],
  ["sms", "sms_text"],
  ["notification", "push_notification"],
  ["whatsapp", "whatsapp"],
];

const groups: readonly (readonly [ConsentGroup, titleKey: string])[] = [
  ["pelora", "consents_by_pelora"],
  ["partner", "consents_by_partner"],
];

/** The member's consents, the same on a page of its own and among the settings of an account. */
export const ConsentsBody = observer(function ConsentsBody() {
  const consents = useCtrl(ConsentsCtrl);
  const id = useId();
  const view = useTopAfter(consents.isUpdating);
  const { partner, pelora } = consents.known;
  useUnsaved(() => consents.hasChanged && !consents.isUpdating);
  const isWaiting = !consents.isFetched && !partner && !pelora && !consents.record.isOutdated;
  return (
    <div ref={view} className={styles.view}>
      <h2>{translate("consents_acc_info")}</h2>
      <div className={styles.account}>
        <span>{translate("consents_acc_info_desc")}</span>
        <ToggleSwitch initialValue label={translate("consents_acc_info")} />
      </div>
      <hr />
      <h2 id={id}>{translate("consents_marketing")}</h2>
      <p>{translate("consents_marketing_desc")}</p>
      <OutdatedNotice record={consents.record} />
      {isWaiting ? <LoadingAnimationView /> : !consents.isUnknown && <Channels labelledBy={id} />}
    </div>
  );
});

const Channels = observer(function Channels({ labelledBy }: { labelledBy: string }) {
  const consents = useCtrl(ConsentsCtrl);
  const isFirstPicture = useFirstPicture(consents);
  return (
    <>
      <table className={styles.table} aria-labelledby={labelledBy}>
        <thead>
          <tr>
            <td />
            {groups.map(([group, titleKey]) => (
              <th key={group} scope="col">
                {translate(titleKey)}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {channels.slice(0, isFirstPicture ? 1 : undefined).map(([channel, labelKey]) => (
            <tr key={channel}>
              <th scope="row">{translate(labelKey)}</th>
              {groups.map(([group, titleKey]) => (
                <td key={group}>
                  <span className={styles.group} aria-hidden>
                    {translate(titleKey)}
                  </span>
                  <ToggleSwitch
                    isStrict
                    label={`${translate(labelKey)}, ${translate(titleKey)}`}
                    initialValue={consents.isOn(group, channel)}
                    onChanged={
                      consents.canChange(group)
                        ? (value) => consents.setChannel(group, channel, value)
                        : undefined
                    }
                  />
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
      <BusyBox isBusy={consents.isUpdating}>
        <AppButton
          label={translate("update")}
          width="100%"
          padding="15px"
          {...buttonLook(consents.hasChanged)}
          onPress={consents.canUpdate ? () => consents.submitConsents() : undefined}
        />
      </BusyBox>
    </>
  );
});

/** Leads people back to the top when something has ended. */
function useTopAfter(isGoingOn: boolean) {
  const view = useRef<HTMLDivElement>(null);
  const wasGoingOn = useRef(isGoingOn);
  useEffect(() => {
    const hasEnded = wasGoingOn.current && !isGoingOn;
    wasGoingOn.current = isGoingOn;
    if (!hasEnded) return;
    const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
    view.current?.scrollIntoView({ block: "start", behavior: isCalm ? "instant" : "smooth" });
  }, [isGoingOn]);
  return view;
}

import { observer } from "mobx-react-lite";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { callNumber } from "#/design/base/texts/call_number";
import { shownTierCode } from "#/member/area/rules/member_card";
import {
  dialAddress,
  findPremierLine,
  type PhoneLineParts,
  type PremierLineInfo,
  splitLineNumber,
} from "#/member/area/rules/service_lines";
import { getMemberFeature } from "#/member/features/member_feature";
import { SessionManager } from "#/member/session/session_manager";
import { useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { showMemberAreaSheet } from "./area_sheet";
import styles from "./service_line_sheets.module.css";

/** The line that the member can call: some tiers have one of their own. */
export function showServiceLine(): Promise<unknown> {
  const line = currentPremierLine();
  return showMemberAreaSheet((close) =>
    line ? (
      <PremierLineSheet
        line={line}
        onCall={() => callNumber(dialAddress(line.lineNumber), line.lineNumber)}
        onClose={close}
      />
    ) : (
      <CallCentreSheet onRowTap={({ number }) => callNumber(dialAddress(number), number)} />
    ),
  );
}

/** The line of the member's tier, if it has one. With settings that can't be read, people can still call the centre. */
function currentPremierLine(): PremierLineInfo | undefined {
  try {
    return findPremierLine(shownTierCode(SessionManager.profile), getMemberFeature("premier_line_support"));
  } catch (error) {
    reportErrorWithApiHeaders(`[my_pelora_ctrl] _initPremierLine error ${error}`);
    return undefined;
  }
}

const CallCentreSheet = observer(function CallCentreSheet(sheet: {
  onRowTap: (line: PhoneLineParts) => unknown;
}) {
  return (
    <div className={styles.sheet}>
      <h2 id={useTitleId()}>{translate("zq_global_call_center_title")}</h2>
      <p>{translate("zq_global_call_center_desc")}</p>
      {["zq_global_call_center_within_dovrania", "zq_global_call_center_outside_dovrania"].map((key) => (
        <CallCentreRow key={key} line={splitLineNumber(translate(key))} onTap={sheet.onRowTap} />
      ))}
    </div>
  );
});

const CallCentreRow = observer(function CallCentreRow(row: {
  line: PhoneLineParts;
  onTap: (line: PhoneLineParts) => unknown;
}) {
  const { line } = row;
  return (
    <div>
      <TapArea onTap={() => row.onTap(line)}>
        <span className={styles.line}>
          <PhoneIcon label={translate("call_center_line_number")} />
          <span>
            <u>{line.number}</u> {line.note}
          </span>
        </span>
      </TapArea>
    </div>
  );
});

const PhoneIcon = observer(function PhoneIcon({ label }: { label: string }) {
  return <AppSvgIcon name="circle-phone-flip" color="primary1.base" label={label} />;
});

const PremierLineSheet = observer(function PremierLineSheet(sheet: {
  line: PremierLineInfo;
  onCall: () => unknown;
  onClose: () => void;
}) {
  const { line } = sheet;
  const title = translate("premier_line_number");
  return (
    <div className={styles.sheet}>
      <h2 id={useTitleId()}>{title}</h2>
      <p>{translate("premier_line_caption")}</p>
      <p className={styles.line}>
        <PhoneIcon label={title} />
        {line.lineNumber}
      </p>
      <div>
        <h3>{translate("premier_line_bussiness_hours")}</h3>
        <p>{businessHoursText(line)}</p>
      </div>
      <div className={styles.buttons}>
        <AppSecondaryButton
          label={translate("premier_line_later")}
          labelStyle={{ type: "h6", color: "primary1.base" }}
          borderWidth={1.5}
          onPress={sheet.onClose}
        />
        <AppButton
          label={translate("premier_line_call_now")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          onPress={sheet.onCall}
        />
      </div>
    </div>
  );
});

function businessHoursText(line: PremierLineInfo): string {
  const { hoursStart: start, hoursEnd: end } = line;
  return translate("premier_line_bussiness_hours_captions", {
    bussinessHours:
      start === end
        ? translate("premier_line_bussiness_hours_every_times")
        : translate("premier_line_bussiness_hours_times", { start, end, timezone: "" }),
    bussinessDay: translate("premier_line_bussiness_hours_day", {
      start: translate(line.dayStartKey),
      end: translate(line.dayEndKey),
      publicHolidays: line.includesPublicHolidays
        ? translate("premier_line_bussiness_hours_including_public_holidays")
        : "",
    }),
  });
}

import { observer } from "mobx-react-lite";
import {
  failureOf,
  type JourneyBoardingState,
  type JourneyUnpaidState,
} from "#/checkin/journeys/rules/journey_states";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./journey_state_error_row.module.css";

interface Props {
  unpaid: JourneyUnpaidState | undefined;
  boarding: JourneyBoardingState | undefined;
  onReload: (wanted: { unpaid: boolean; boarding: boolean }) => unknown;
}

/** What couldn't be loaded of a journey, with a button that repeats only that. */
export const JourneyStateErrorRow = observer(function JourneyStateErrorRow(row: Props) {
  const unpaid = failureOf(row.unpaid);
  const boarding = failureOf(row.boarding);
  const failures = [unpaid, boarding].filter((failure) => failure !== undefined);
  if (!failures.length) return null;
  const isOne = failures.length === 1;
  const refresh = translate("check_in_journey_refresh");
  return (
    <>
      <NoticeBox
        type="error"
        title={isOne ? undefined : translate("check_in_journey_journey_error_title")}
        message={isOne ? failures[0] : undefined}
        bullets={isOne ? undefined : failures}
      />
      <div className={styles.refresh}>
        <TapArea
          label={`refresh ${refresh}`}
          onTap={() => row.onReload({ unpaid: unpaid !== undefined, boarding: boarding !== undefined })}
        >
          <span className={styles.button}>
            <AppSvgIcon name="icon_reset" size={20} color="primary1.base" />
            {refresh}
          </span>
        </TapArea>
      </div>
    </>
  );
});

import { observer } from "mobx-react-lite";
import {
  failureOf,
  type JourneyBoardingState,
  type JourneyUnpaidState,
} from "#/checkin/journeys/rules/journey_states";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { RefreshLink } from "#/design/base/refresh/refresh_link";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";

interface Props {
  unpaid: JourneyUnpaidState | undefined;
  boarding: JourneyBoardingState | undefined;
  onReload: (wanted: { unpaid: boolean; passes: boolean }) => unknown;
}

/** What couldn't be loaded of a journey, with a button that repeats only that. */
export const JourneyStateErrorRow = observer(function JourneyStateErrorRow(row: Props) {
  const unpaid = failureOf(row.unpaid);
  const boarding = failureOf(row.boarding);
  const failures = [unpaid, boarding].filter((failure) => failure !== undefined);
  if (!failures.length) return null;
  const isOne = failures.length === 1;
  return (
    <>
      <NoticeBox
        type="error"
        title={isOne ? undefined : translate("check_in_journey_journey_error_title")}
        message={isOne ? failures[0] : undefined}
        bullets={isOne ? undefined : failures}
      />
      <RefreshLink
        label={ownText`refresh ${translate("check_in_journey_refresh")}`}
        onTap={() => row.onReload({ unpaid: unpaid !== undefined, passes: boarding !== undefined })}
      />
    </>
  );
});

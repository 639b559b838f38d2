import { observer } from "mobx-react-lite";
import type { BoardingPassCardData } from "#/boarding_pass/rules/pass_card_data";
import type { PassEnd } from "#/boarding_pass/stored/boarding_pass_records";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { textLook } from "#/design/base/tokens/text_look";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import styles from "./ended_pass.module.css";
import texts from "./ended_pass_built_in_texts";

addBuiltInTexts(texts);

interface Props {
  card: BoardingPassCardData;
  end: PassEnd;
  /** Whether people see the pass. Then its end is read out as soon as it appears. */
  isInSight: boolean;
}

/** Stands in the place of a pass that doesn't hold any more: neither its code nor its gate leads people anywhere. */
export const EndedPass = observer(function EndedPass({ card, end, isInSight }: Props) {
  return (
    <div className={styles.card}>
      <h2 style={textLook({ type: "h5", color: "primary2.base" })}>{card.fullName}</h2>
      <div role={isInSight ? "alert" : undefined}>
        <NoticeFrame type="error">
          <strong>{translate("boarding_pass_ended_title")}</strong>
          <p>{translate(`boarding_pass_ended_${end}`)}</p>
        </NoticeFrame>
      </div>
      {(end === "flight_cancelled" || end === "moved") && (
        <AppSecondaryButton
          label={translate("my_trips_manage_booking_title")}
          onPress={() =>
            appNavigator.open("/manage_booking", { pnrOrEticket: card.orderId, lastName: card.lastName })
          }
        />
      )}
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { trackButtonTap } from "#/analytics/tracking";
import type { BoardingPassDetailsCtrl } from "#/boarding_pass/details/boarding_pass_details_ctrl";
import type { FlightPassGroup, PassengerPassItem } from "#/boarding_pass/details/rules/flight_pass_groups";
import type { BoardingPassCardData } from "#/boarding_pass/details/rules/pass_card_data";
import { isPastGroup } from "#/boarding_pass/stored/departure_times";
import { AppButton } from "#/design/base/buttons/app_button";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { showToaster } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { downloadAndShareFile } from "#/web/documents/file_sharing";
import { BoardingPassFlipCard } from "./boarding_pass_flip_card";
import styles from "./boarding_pass_passenger_panel.module.css";

interface Props {
  passenger: PassengerPassItem;
  group: FlightPassGroup;
  details: BoardingPassDetailsCtrl;
  /** How many travellers there are, and whose pass is in sight. */
  count: number;
  shown: number;
}

/** The pass of one traveller, with what can be done with it. */
export const BoardingPassPassengerPanel = observer(function BoardingPassPassengerPanel(panel: Props) {
  const { group, details, count, shown } = panel;
  const { card } = panel.passenger;
  const isPast = () =>
    isPastGroup(
      group.passengers.map(({ leavesAt }) => leavesAt),
      details.now,
    );
  return (
    <article className={styles.panel} aria-label={card.fullName}>
      <BoardingPassFlipCard card={card} now={details.now} />
      {count > 1 && (
        <div className={styles.dots}>
          <PageDots
            currentIndex={shown}
            count={count}
            activeInnerColour="primary1.dark"
            activeOuterColour="primary1.exlight"
            inactiveColour="neutral2.dark"
          />
        </div>
      )}
      {card.downloadUrl && !details.isFromCheckIn && !isPast() && (
        <div className={styles.download}>
          <AppButton
            label={translate("check_in_boarding_pass_download")}
            labelStyle={{ type: "h6", color: "neutral1.base" }}
            padding="15px 30px"
            width="100%"
            onPress={() => downloadBoardingPassPdf(card)}
          />
        </div>
      )}
    </article>
  );
});

async function downloadBoardingPassPdf({ pdfFileName, downloadUrl }: BoardingPassCardData): Promise<void> {
  trackButtonTap(translate("check_in_boarding_pass_download"), "/check_in_resend_boarding_pass");
  if (await downloadAndShareFile(pdfFileName, downloadUrl)) return;
  showToaster({ message: translate("check_in_boarding_pass_delivery_error_pdf"), type: "error" });
}

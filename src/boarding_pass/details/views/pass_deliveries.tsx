import { observer } from "mobx-react-lite";
import { useDeferredValue, useRef } from "react";
import type { BoardingPassDetailsCtrl } from "#/boarding_pass/details/boarding_pass_details_ctrl";
import { journeyOf, type ShownFlight } from "#/boarding_pass/live/rules/refreshed_flights";
import type { PassengerPassItem } from "#/boarding_pass/rules/flight_pass_groups";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { RefreshLink } from "#/design/base/refresh/refresh_link";
import { translate } from "#/toolkit/translations";
import { BoardingPassDownloadButton } from "./boarding_pass_download_button";
import { DeliveryErrorText } from "./delivery_error_text";
import styles from "./pass_deliveries.module.css";
import { SamsungWalletButton } from "./samsung_wallet_button";
import { SidePaddedBlock } from "./side_padded_block";

/** The other ways to have a pass: as a PDF, by e-mail and in the phone's wallet. */
export const PassDeliveries = observer(function PassDeliveries(deliveries: {
  passenger: PassengerPassItem;
  flight: ShownFlight;
  details: BoardingPassDetailsCtrl;
}) {
  const { passenger, flight, details } = deliveries;
  const journey = journeyOf(flight, passenger);
  const rows = useRef<HTMLDivElement>(null);
  // The buttons of a large family are drawn one after the other, so that nobody's finger has to wait.
  const link = useDeferredValue(details.pdfLinkOf(flight, passenger));
  const pdf = useDeferredValue(details.pdfStateOf(flight, passenger));
  return (
    <div ref={rows} className={styles.deliveries} tabIndex={-1}>
      {link ? (
        <SidePaddedBlock>
          <BoardingPassDownloadButton onDownload={() => details.downloadBoardingPassPdf(passenger, link)} />
        </SidePaddedBlock>
      ) : (
        pdf === "loading" && (
          <SidePaddedBlock>
            <ShimmerBox height={52} radius={25} />
          </SidePaddedBlock>
        )
      )}
      {journey && details.canSendByEmail(flight, passenger) && (
        <SidePaddedBlock>
          <AppSecondaryButton
            label={translate("check_in_boarding_pass_send")}
            padding="15px 30px"
            width="100%"
            onPress={() => details.openResendPage(journey)}
          />
        </SidePaddedBlock>
      )}
      {journey && details.canAddToWallet(flight, passenger) && (
        <SidePaddedBlock>
          <SamsungWalletButton onAdd={() => details.addToSamsungWallet(journey, passenger)} />
        </SidePaddedBlock>
      )}
      {typeof pdf === "object" && "failure" in pdf && (
        <SidePaddedBlock>
          <DeliveryErrorText message={pdf.failure} />
          {pdf.canRetry && (
            <RefreshLink
              onTap={() => {
                // The link goes away with the failure, and the keyboard goes on from here.
                rows.current?.focus({ preventScroll: true });
                void details.retryFailedDeliveries();
              }}
            />
          )}
        </SidePaddedBlock>
      )}
    </div>
  );
});

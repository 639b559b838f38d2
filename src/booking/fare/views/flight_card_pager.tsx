import { observer } from "mobx-react-lite";
import { useState } from "react";
import { translate } from "#/toolkit/translations";
import { FareFamilyCarousel, type FareFamilyCarouselProps } from "./fare_family_carousel";
import { FareFamilyPageDots } from "./fare_family_page_dots";
import styles from "./flight_card_pager.module.css";

/** The part that an open card adds: its fares side by side. */
export const FlightCardPager = observer(function FlightCardPager(
  pager: Omit<FareFamilyCarouselProps, "onPageInSight">,
) {
  const [page, setPage] = useState(0);
  if (!pager.airBounds.length) return null;
  return (
    <div className={styles.pager}>
      <p className={styles.note}>{translate("booking_fare_family_note")}</p>
      <FareFamilyPageDots count={pager.airBounds.length} current={page} />
      <FareFamilyCarousel {...pager} onPageInSight={setPage} />
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { useDeferredValue, useLayoutEffect, useRef } from "react";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import type { AirBoundOffer } from "#/booking/model/flight_search_response";
import { bringFocusIntoSight } from "#/toolkit/focus_in_sight";
import { FareFamilyCard } from "./fare_family_card";
import styles from "./fare_family_carousel.module.css";

export interface FareFamilyCarouselProps {
  airBounds: readonly AirBoundOffer[];
  dictionaries: BookingDictionaries | undefined;
  fareFamilies: FareAttributeData["fareFamilies"];
  selectedFareFamily: string | undefined;
  selectedCabin: string | undefined;
  onChoose: (airBound: AirBoundOffer) => unknown;
  onLinkTap: (address: string) => unknown;
  onPageInSight: (page: number) => void;
}

/** The fares of a flight, to be swiped. All are as high as the highest one. */
export const FareFamilyCarousel = observer(function FareFamilyCarousel(carousel: FareFamilyCarouselProps) {
  const { airBounds, selectedFareFamily, fareFamilies } = carousel;
  const strip = useRef<HTMLUListElement>(null);
  const chosen = airBounds.findIndex(({ fareFamilyCode }) => fareFamilyCode === selectedFareFamily);
  // The fare in sight is drawn at once, the others right after it.
  const drawn = useDeferredValue(airBounds.length, Math.max(chosen, 0) + 1);
  // The fare that people have tapped, which is in sight already. One chosen elsewhere, such as a better one that they were
  // offered, may not be.
  const tapped = useRef(0);
  useLayoutEffect(() => {
    if (!strip.current || chosen < 0 || chosen === tapped.current) return;
    strip.current.scrollTo({ left: chosen * stepOf(strip.current), behavior: "instant" });
    tapped.current = chosen;
  }, [chosen]);
  return (
    <ul
      ref={strip}
      className={styles.strip}
      onFocus={({ target }) => bringFocusIntoSight(target)}
      onScroll={({ currentTarget }) =>
        carousel.onPageInSight(Math.round(currentTarget.scrollLeft / stepOf(currentTarget)))
      }
    >
      {airBounds.slice(0, drawn).map((airBound, position) => (
        <li key={airBound.airBoundId ?? position} className={styles.page}>
          <FareFamilyCard
            airBound={airBound}
            fareFamilies={fareFamilies}
            dictionaries={carousel.dictionaries}
            isSelected={position === chosen}
            selectedCabin={carousel.selectedCabin}
            onChoose={() => {
              tapped.current = position;
              carousel.onChoose(airBound);
            }}
            onLinkTap={carousel.onLinkTap}
          />
        </li>
      ))}
    </ul>
  );
});

/** The distance from one fare to the next, in px. Below 0 from right to left. */
function stepOf({ children }: HTMLElement): number {
  const [first, second] = children;
  return first && second ? second.getBoundingClientRect().left - first.getBoundingClientRect().left : 1;
}

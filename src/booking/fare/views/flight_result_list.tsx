import { observer } from "mobx-react-lite";
import {
  type RefObject,
  useDeferredValue,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { flushSync } from "react-dom";
import { flightIdsOf } from "#/booking/model/bound_details";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import type { AirBoundGroup } from "#/booking/model/flight_search_response";
import { scrollerOf } from "#/toolkit/scroller";
import { afterPicture, useFirstPicture } from "#/toolkit/use_first_picture";
import { bringIntoSight, MOVING_IN } from "./bring_into_sight";
import { type FlightCardActions, useSteadyActions } from "./flight_card_actions";
import { FlightResultCard } from "./flight_result_card";
import card from "./flight_result_card.module.css";
import styles from "./flight_result_list.module.css";

interface Props extends FlightCardActions {
  /** The flights, each with its fares in the chosen cabin only. */
  groups: readonly AirBoundGroup[];
  /** The flight of `groups` whose card is open. */
  expandedGroup: AirBoundGroup | undefined;
  dictionaries: BookingDictionaries | undefined;
  fareFamilies: FareAttributeData["fareFamilies"];
  selectedCabin: string | undefined;
  /** The family of the chosen fare. */
  selectedFareFamily: string | undefined;
}

/** How many cards are drawn first: more than fit on a screen. */
const DRAWN_FIRST = 5;

/** The flights found for a bound. */
export const FlightResultList = observer(function FlightResultList(list: Props) {
  const { groups, expandedGroup, selectedFareFamily, dictionaries, fareFamilies, selectedCabin } = list;
  const { list: element, isOpen } = useOneOpenCard(groups, expandedGroup);
  const keys = useCardKeys(groups, dictionaries);
  const isFirstPicture = useFirstPicture(groups);
  const waits = useCardsToWait(isFirstPicture, keys);
  const earlier = useCardsOutOfSight(element, isFirstPicture, groups, dictionaries);
  useFaresOpenedInAdvanceInSight(element, expandedGroup && groups.indexOf(expandedGroup));
  const actions = useSteadyActions(list);
  return (
    <ul ref={element} className={styles.list}>
      {groups.map((group, position) => {
        const isExpanded = isOpen(group);
        const key = keys[position];
        // An empty card out of sight has the height of a usual one.
        if (waits(position) && !isExpanded) return <li key={key} className={card.item} />;
        return (
          <FlightResultCard
            key={key}
            group={isExpanded ? group : (earlier(position) ?? group)}
            isExpanded={isExpanded}
            selectedFareFamily={isExpanded ? selectedFareFamily : undefined}
            selectedCabin={isExpanded ? selectedCabin : undefined}
            dictionaries={dictionaries}
            fareFamilies={fareFamilies}
            actions={actions}
          />
        );
      })}
    </ul>
  );
});

let answers = 0;

/**
 * The keys of the cards. Flights in another order fill the cards that are there: moving sixty of them would take longer than
 * drawing the few in sight anew. Another answer gets cards of its own.
 */
function useCardKeys(groups: readonly AirBoundGroup[], dictionaries: object | undefined): readonly string[] {
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer has its own
  const answer = useMemo(() => ++answers, [dictionaries]);
  return groups.map((_, position) => `${answer}/${position}`);
}

/**
 * Whether a card comes after the first picture: those of another day, or that the filter shows again, unless they are among
 * the first.
 */
function useCardsToWait(isFirstPicture: boolean, keys: readonly string[]) {
  const drawn = useRef<ReadonlySet<unknown>>(new Set());
  useEffect(() => {
    if (!isFirstPicture) drawn.current = new Set(keys);
  });
  return (position: number) =>
    isFirstPicture && position >= DRAWN_FIRST && !drawn.current.has(keys[position]);
}

/**
 * Lets a card out of sight follow a change of cabin or order when there is time. Answers with the flight that it goes on
 * showing until then.
 */
function useCardsOutOfSight(
  list: RefObject<HTMLElement | null>,
  isFirstPicture: boolean,
  groups: readonly AirBoundGroup[],
  dictionaries: object | undefined,
) {
  const outOfSight = useRef<ReadonlySet<number>>(new Set());
  // biome-ignore lint/correctness/useExhaustiveDependencies: other flights may have other cards
  useEffect(() => {
    if (isFirstPicture) return;
    const cards = [...(list.current?.children ?? [])];
    const found = new Set<number>();
    const observer = new IntersectionObserver((changes) => {
      for (const { target, isIntersecting } of changes) {
        if (isIntersecting) found.delete(cards.indexOf(target));
        else found.add(cards.indexOf(target));
      }
      outOfSight.current = found;
    });
    for (const card of cards) observer.observe(card);
    return () => observer.disconnect();
  }, [list, isFirstPicture, groups]);
  const shown = useMemo(() => ({ groups, dictionaries }), [groups, dictionaries]);
  const later = useDeferredValue(shown);
  return (place: number) =>
    later.dictionaries === dictionaries && outOfSight.current.has(place) ? later.groups[place] : undefined;
}

/**
 * Brings the fares of a card, which are its foot, into sight. Those beside the first one come a little later, and may be
 * higher.
 */
function bringFaresIntoSight(item: Element | undefined): () => void {
  const fares = item?.firstElementChild?.lastElementChild;
  const observer = new ResizeObserver(() => bringIntoSight(fares));
  if (fares) observer.observe(fares);
  const timer = setTimeout(() => observer.disconnect(), 500);
  return () => {
    clearTimeout(timer);
    observer.disconnect();
  };
}

/**
 * Brings a fare into sight that was chosen before people have tapped anything, so that they see it before they can confirm it.
 */
function useFaresOpenedInAdvanceInSight(
  list: RefObject<HTMLElement | null>,
  position: number | undefined,
): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: later ones are opened by taps
  useEffect(() => {
    if (position === undefined) return;
    const timer = setTimeout(() => bringFaresIntoSight(list.current?.children[position]), MOVING_IN);
    return () => clearTimeout(timer);
  }, []);
}

/**
 * Closes the card opened before, right after the picture that answers the tap. The new one stays under the finger then, though
 * another one closes above it, and its fares come into sight: they unfold below, maybe beyond the edge of the screen.
 */
function useOneOpenCard(groups: readonly AirBoundGroup[], expandedGroup: AirBoundGroup | undefined) {
  const list = useRef<HTMLUListElement>(null);
  const [earlierGroup, setEarlierGroup] = useState(expandedGroup);
  const openFlights = useRef("");
  const kept = useRef<{ readonly card: Element; readonly top: number }>(undefined);
  useEffect(() => {
    if (earlierGroup === expandedGroup) return;
    return afterPicture(() => {
      const card = expandedGroup && list.current?.children[groups.indexOf(expandedGroup)];
      kept.current = card && { card, top: card.getBoundingClientRect().top };
      flushSync(() => setEarlierGroup(expandedGroup));
    });
  }, [groups, earlierGroup, expandedGroup]);
  useLayoutEffect(() => {
    const { card, top = 0 } = kept.current ?? {};
    kept.current = undefined;
    const flights = flightIdsOf(earlierGroup?.boundDetails).join();
    // In another cabin, the same card stays open.
    const isAnother = flights !== openFlights.current;
    openFlights.current = flights;
    if (!card) return;
    const moved = card.getBoundingClientRect().top - top;
    if (Math.abs(moved) >= 1) scrollerOf(card).scrollBy({ top: moved, behavior: "instant" });
    return isAnother ? bringFaresIntoSight(card) : undefined;
  }, [earlierGroup]);
  const isOpen = (group: AirBoundGroup) =>
    group === expandedGroup || (expandedGroup !== undefined && group === earlierGroup);
  return { list, isOpen };
}

import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { BaggageAllowance, BaggagePolicyBound } from "#/booking/model/baggage_policies";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { BookingTraveler } from "#/booking/model/traveler";
import { BaggagePolicyCtrl, type ShownBaggage } from "#/booking/pricedetails/baggage_policy_ctrl";
import {
  airlineServiceText,
  baggageTravellerLabel,
  findBaggageAllowance,
  includedBaggageText,
  policyDetailText,
} from "#/booking/pricedetails/rules/baggage_texts";
import { cityNameFor, type PlaceNames } from "#/booking/shared/flights/place_names";
import { lacksItems } from "#/core/records";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { AirlineMark } from "#/travel/flights/airline_mark";
import styles from "./baggage_policy_view.module.css";
import { Loaded } from "./sheet_tab";

/** The code of the operator of trains. They have only bags, whether people carry them or not. */
const RAIL_OPERATOR = "9B";

/** The second tab: what everybody may take along on each flight. */
export const BaggagePolicyView = observer(function BaggagePolicyView() {
  const { baggage } = useCtrl(BaggagePolicyCtrl);
  return <Loaded of={baggage}>{(shown) => <BaggageList {...shown} />}</Loaded>;
});

const BaggageList = observer(function BaggageList(shown: ShownBaggage) {
  const bounds = shown.policies.data.air?.bounds ?? [];
  const isFirstPicture = useFirstPicture(shown);
  // One traveller fills the screen.
  const travelers = isFirstPicture ? shown.travelers.slice(0, 1) : shown.travelers;
  return (
    <div className={styles.list}>
      {(isFirstPicture ? bounds.slice(0, 1) : bounds).map((bound, place) => (
        <BaggageBoundCard
          key={bound.flightIds.join()}
          place={place}
          bound={bound}
          canFold={bounds.length > 1}
          places={shown.places}
        >
          {travelers.map((traveler) => (
            <TravellerBaggage key={traveler.id} traveler={traveler} bound={bound} shown={shown} />
          ))}
        </BaggageBoundCard>
      ))}
    </div>
  );
});

interface BoundProps {
  place: number;
  bound: BaggagePolicyBound;
  canFold: boolean;
  places: PlaceNames;
  children: ReactNode;
}

const BaggageBoundCard = observer(function BaggageBoundCard(card: BoundProps) {
  const { place, bound, canFold, places, children } = card;
  const { origin, destination } = bound;
  const route = routeText(origin?.airportCode, destination?.airportCode, places);
  if (!canFold) {
    return (
      <section>
        <h2 className={styles.route}>{route}</h2>
        {children}
      </section>
    );
  }
  return (
    <ExpandablePanel
      panelKey={`baggage ${place}`}
      initiallyExpanded
      headerPadding="0 20px"
      expandedLineColor="neutral2.light"
      collapsedLineColor="neutral2.light"
      titleBuilder={() => <span className={styles.route}>{route}</span>}
    >
      {children}
    </ExpandablePanel>
  );
});

const routeText = (from: string | undefined, to: string | undefined, places: PlaceNames): string =>
  `${cityNameFor(places, from)} - ${cityNameFor(places, to)}`;

interface TravellerProps {
  traveler: BookingTraveler;
  bound: BaggagePolicyBound;
  shown: ShownBaggage;
}

const TravellerBaggage = observer(function TravellerBaggage({ traveler, bound, shown }: TravellerProps) {
  return (
    <section className={styles.traveller}>
      <h3 className={styles.name}>{baggageTravellerLabel(traveler, shown.travelers)}</h3>
      {bound.flightIds.map((id) => (
        <BaggageFlightBlock key={id} flightId={id} travelerId={traveler.id} shown={shown} />
      ))}
    </section>
  );
});

interface FlightProps {
  flightId: string;
  travelerId: string | undefined;
  shown: ShownBaggage;
}

const BaggageFlightBlock = observer(function BaggageFlightBlock({
  flightId,
  travelerId,
  shown,
}: FlightProps) {
  const { policies, places } = shown;
  const flight = findDictionaryFlight(policies, flightId);
  const isTrain = flight?.flightDesignator?.operating?.airlineCode === RAIL_OPERATOR;
  const { freeCheckedBaggageAllowance, freeCarryOnAllowance } = policies.data;
  const common = { flightId, travelerId, airlines: policies.dictionaries?.airline };
  return (
    <div className={styles.flight}>
      <p className={styles.leg}>
        {routeText(flight?.departure?.locationCode, flight?.arrival?.locationCode, places)}
      </p>
      <BaggageAllowanceBlock
        {...common}
        allowances={freeCheckedBaggageAllowance}
        icon="suitcase-outline"
        kind={isTrain ? "bags" : "checked"}
      />
      {!isTrain && (
        <BaggageAllowanceBlock
          {...common}
          allowances={freeCarryOnAllowance}
          icon="suitcase-rolling-outline"
          kind="carry_on"
        />
      )}
    </div>
  );
});

interface AllowanceProps extends Omit<FlightProps, "shown"> {
  allowances: readonly BaggageAllowance[];
  icon: string;
  kind: "checked" | "carry_on" | "bags";
  airlines: Readonly<Record<string, string>> | undefined;
}

const BaggageAllowanceBlock = observer(function BaggageAllowanceBlock(block: AllowanceProps) {
  const { allowances, flightId, travelerId, icon, kind, airlines } = block;
  const allowance = findBaggageAllowance(allowances, flightId, travelerId);
  // Nobody reads that they may take nothing only because their allowance can't be read.
  if (!allowance && lacksItems(allowances)) return null;
  const { details, airlineCode } = allowance ?? {};
  const included = includedBaggageText(details);
  const limits = new Set(
    details?.baggageCharacteristics?.flatMap((reason) => policyDetailText(reason) ?? []),
  );
  return (
    <div className={styles.allowance}>
      <AppSvgIcon name={icon} color="primary1.base" />
      <div className={styles.texts}>
        <p className={styles.kind}>{translate(`booking_baggage_policy_${kind}`)}</p>
        {included && (
          <p className={styles.tag}>{translate("booking_baggage_policy_included_in_fare").toUpperCase()}</p>
        )}
        <ul>
          <li className={included ? styles.included : styles.missing}>
            {included ?? translate(`booking_baggage_policy_no_${kind}`)}
          </li>
          {[...limits].map((limit) => (
            <li key={limit}>{limit}</li>
          ))}
          {airlineCode && (
            <li>
              {airlineServiceText(airlineCode, airlines?.[airlineCode])}{" "}
              <span className={styles.mark}>
                <AirlineMark code={airlineCode} />
              </span>
            </li>
          )}
        </ul>
      </div>
    </div>
  );
});

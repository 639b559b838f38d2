import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { ServicePassenger, ServiceWay } from "#/booking/services/rules/service_ways";
import { FoldingServiceCard } from "#/booking/services/views/folding_service_card";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { SelectorField } from "#/design/forms/fields/selector_field";
import { translate } from "#/toolkit/translations";
import styles from "./flight_choices.module.css";

interface Card {
  way: ServiceWay;
  /** How much cheaper something has become on this flight. */
  percentSaved?: number;
  /** The key of the text that people read where nothing is on offer. */
  absenceKey: string;
  /** A `PassengerChoice` for each passenger. */
  children: ReactNode;
}

/** The card of a flight, with what everybody has chosen there. */
export const FlightChoices = observer(function FlightChoices(card: Card) {
  const { way, percentSaved = 0, absenceKey, children } = card;
  return (
    <FoldingServiceCard
      panelKey={`flight ${way.key}`}
      title={`${way.origin ?? ""} - ${way.destination ?? ""}`}
      discount={{ percent: percentSaved }}
    >
      {way.passengers.length ? (
        <div className={styles.passengers}>{children}</div>
      ) : (
        <NoticeBox type={NoticeType.error} message={translate(absenceKey)} />
      )}
    </FoldingServiceCard>
  );
});

interface Choice {
  passenger: ServicePassenger;
  /** The choice as people read it. Empty without one: then the field says what to choose. */
  value: string;
  label: string;
  /** The field's name for screen readers. */
  name: string;
  /** Leads to the choice. Without it, the passenger can't choose anything. */
  onTap: (() => Promise<void>) | undefined;
  /** Why the passenger can't choose, if there is something to do about it. */
  note?: string | undefined;
}

/** A passenger with a field that leads to the choice. */
export const PassengerChoice = observer(function PassengerChoice(choice: Choice) {
  const { passenger, note, ...field } = choice;
  return (
    <fieldset className={styles.passenger}>
      <legend>{passenger.name}</legend>
      <SelectorField {...field} />
      {note && <p>{note}</p>}
    </fieldset>
  );
});

import { observer } from "mobx-react-lite";
import type { BookingDictionaries, DictionaryFlight } from "#/booking/model/dictionaries";
import { capitalizeWords } from "#/core/capital_letters";
import { hasTranslation } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";
import { AirlineMark } from "#/travel/flights/airline_mark";
import { flightNumberText } from "#/travel/flights/flight_texts";
import styles from "./operated_by_block.module.css";

interface Props {
  flight: DictionaryFlight | undefined;
  bookingClass: string | undefined;
  dictionaries: BookingDictionaries | undefined;
}

/** Who flies, under which number, and with what. */
export const OperatedByBlock = observer(function OperatedByBlock(block: Props) {
  const { flight, bookingClass, dictionaries } = block;
  const facts = [
    operatorName(flight, dictionaries),
    flightNumberText(flight?.flightDesignator?.marketing, " "),
    flight?.aircraftName ?? dictionaries?.aircraft?.[flight?.aircraftCode ?? ""],
    bookingClass && translate("booking_flight_detail_class", { code: bookingClass }),
  ].filter((fact) => fact);
  return (
    <div className={styles.block}>
      <p className={styles.caption}>{translate("booking_flight_detail_operated_by")}</p>
      <p className={styles.facts}>
        {facts.map((fact, position) => (
          <span key={fact} className={styles.fact}>
            {position === 0 && <AirlineMark flight={flight} />}
            {fact}
          </span>
        ))}
      </p>
    </div>
  );
});

function operatorName(
  flight: DictionaryFlight | undefined,
  dictionaries: BookingDictionaries | undefined,
): string {
  const { airlineCode = "", airlineName = "" } = flight?.flightDesignator?.operating ?? {};
  const nameKey = `booking_flight_detail_airlines_name_${airlineCode.toLowerCase()}`;
  return hasTranslation(nameKey)
    ? translate(nameKey)
    : capitalizeWords(dictionaries?.airline?.[airlineCode] ?? airlineName);
}

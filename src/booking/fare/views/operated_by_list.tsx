import { observer } from "mobx-react-lite";
import type { DictionaryFlight } from "#/booking/model/dictionaries";
import { fillPath } from "#/core/addresses";
import { AppImage } from "#/design/base/pictures/app_image";
import { FarePictures } from "./fare_pictures";
import styles from "./operated_by_list.module.css";

/** The flights of a journey, each with the mark of the airline that flies it. */
export const OperatedByList = observer(function OperatedByList({
  flights,
}: {
  flights: readonly (DictionaryFlight | undefined)[];
}) {
  return (
    <ul className={styles.list}>
      {flights.map((flight, position) => {
        const { marketing, operating } = flight?.flightDesignator ?? {};
        const operator = (operating?.airlineCode ?? operating?.airlineName ?? "").replaceAll(" ", "-");
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a flight is its place in the journey
          <li key={position} className={styles.flight}>
            <AppImage
              source={operator && fillPath(FarePictures.operatingAirline, operator)}
              width={16}
              height={16}
            />
            {`${marketing?.airlineCode ?? ""} ${marketing?.flightNumber ?? ""}`}
          </li>
        );
      })}
    </ul>
  );
});

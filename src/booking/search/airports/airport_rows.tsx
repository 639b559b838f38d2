import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { resolveResourcePath } from "../../../core/assets/resource_kit";
import type { OndAirport } from "../../model/airports";
import styles from "./airport_rows.module.css";

interface Props {
  heading?: string | undefined;
  airports: readonly OndAirport[];
  onSelect: (airport: OndAirport) => void;
}

export const AirportRows = observer(function AirportRows({ heading, airports, onSelect }: Props) {
  const icon = { "--icon": `url(${resolveResourcePath("airport_plane.svg")})` } as CSSProperties;
  return (
    <section className={styles.block} style={icon} aria-label={heading}>
      {heading && <h3>{heading}</h3>}
      <ul>
        {airports.map((airport, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: with each letter typed, rows take new texts in place of leaving
          <li key={place}>{drawRow(airport, onSelect)}</li>
        ))}
      </ul>
    </section>
  );
});

/** No component of its own: there are hundreds of them. */
const drawRow = (airport: OndAirport, onSelect: Props["onSelect"]) => (
  <button type="button" className={`${styles.row} ${styles.airport}`} onClick={() => onSelect(airport)}>
    <span className={styles.name}>{`${airport.city ?? ""}, ${airport.countryName ?? ""}`}</span>
    <span className={styles.code}>{airport.airportCode}</span>
  </button>
);

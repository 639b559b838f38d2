import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { ownText } from "#/toolkit/own_text";
import styles from "./airport_rows.module.css";
import type { OndAirport } from "./airports";

interface Props {
  heading?: string | undefined;
  airports: readonly OndAirport[];
  /** Whether screen readers say what the row is: "London, United Kingdom airport". */
  saysAirport?: boolean;
  onSelect: (airport: OndAirport) => void;
}

export const AirportRows = observer(function AirportRows(rows: Props) {
  const { heading, airports } = rows;
  const icon = { "--icon": `url(${resolveResourcePath("airport_plane.svg")})` } as CSSProperties;
  return (
    <section className={styles.block} style={icon} aria-label={heading}>
      {heading && <h3>{heading}</h3>}
      <ul>
        {airports.map((airport, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: with each letter typed, rows take new texts in place of leaving
          <li key={place}>{drawRow(airport, rows)}</li>
        ))}
      </ul>
    </section>
  );
});

/** A row with an airport. This is no component: there are hundreds of them. */
function drawRow(airport: OndAirport, { saysAirport, onSelect }: Props) {
  const name = `${airport.city ?? ""}, ${airport.countryName ?? ""}`;
  return (
    <button
      type="button"
      className={`${styles.row} ${styles.airport}`}
      aria-label={saysAirport ? ownText`${name} airport` : undefined}
      onClick={() => onSelect(airport)}
    >
      <span className={styles.name}>{name}</span>
      <span className={styles.code}>{airport.airportCode}</span>
    </button>
  );
}

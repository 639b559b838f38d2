import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { fillPath } from "#/core/addresses";
import { settings } from "#/core/settings";
import { seatMapLegend } from "./seat_legend";
import styles from "./seat_symbols.module.css";

const SYMBOL = `${settings.hosts.site}/content/dam/zq/dsp/general/icons/seatmap/{0}.svg`;
const EMPTY = "default-empty";

export const facilitySymbol = (code: string): string => `seatmap_${code}`;

const NONE: readonly string[] = [];

interface Props {
  /** The codes of facilities that aren't in the common legend. */
  facilities?: readonly string[];
}

/** The names of symbols that the airline lacks. */
const missing = observable.set<string>();

/**
 * Draws the symbols of a seat map wherever a `data-symbol` asks for them. A cabin has hundreds of cells but only two dozen
 * symbols, and a picture for each cell would take a slow phone seconds.
 */
export const SeatSymbols = observer(function SeatSymbols({ facilities = NONE }: Props) {
  useEffect(() => {
    for (const name of facilities.map(facilitySymbol)) {
      const picture = new Image();
      picture.onerror = () => missing.add(name);
      picture.src = fillPath(SYMBOL, name);
    }
  }, [facilities]);
  // All of these are named, and the browser only fetches those that are in use.
  const known = [seatMapLegend.seat, seatMapLegend.exit, seatMapLegend.facility]
    .flat()
    .flatMap(({ icon }) => icon ?? []);
  const rules = [...known, ...facilities.map(facilitySymbol)].map((name) => {
    const address = fillPath(SYMBOL, missing.has(name) ? EMPTY : name);
    return `[data-symbol=${JSON.stringify(name)}]{background-image:url(${JSON.stringify(address)})}`;
  });
  return <style>{rules.join("")}</style>;
});

/** A symbol beside its name. */
export const SeatSymbol = observer(function SeatSymbol({ name }: { name: string }) {
  return <span className={styles.symbol} data-symbol={name} aria-hidden />;
});

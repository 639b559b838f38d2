import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import type { RouteEnd, RouteSelection } from "#/travel/searches/flight_search";
import { AirportField } from "./airport_field";
import styles from "./airport_field_pair.module.css";

interface Props {
  route: RouteSelection;
  showsErrors: boolean;
  /** Called for a tap on a field. Without it, the airports can't be changed. */
  onFieldTap: ((end: RouteEnd) => unknown) | undefined;
  onClear?: ((end: RouteEnd) => void) | undefined;
  /** Called for a tap on the button that swaps the airports. Without it, there is none. */
  onSwap?: (() => void) | undefined;
}

/** The two ends of a route: from where, and to where. */
export const AirportFieldPair = observer(function AirportFieldPair(pair: Props) {
  const { route, showsErrors, onFieldTap, onClear, onSwap } = pair;
  const fields = useRef<HTMLDivElement>(null);
  const [turns, setTurns] = useState(0);
  const swap = () => {
    setTurns(turns + 1);
    slidePast(fields.current);
    onSwap?.();
  };
  const drawField = (end: RouteEnd) => (
    <AirportField
      isDeparture={end === "depart"}
      airport={route[end]}
      showsError={showsErrors}
      onTap={onFieldTap && (() => onFieldTap(end))}
      onClear={onClear && (() => onClear(end))}
    />
  );
  return (
    <div ref={fields} className={styles.pair}>
      {drawField("depart")}
      <div className={styles.between}>
        {onSwap && (
          <button type="button" className={styles.swap} aria-label={ownText`Swap`} onClick={swap}>
            <span style={{ transform: `rotate(${turns * 180}deg)` }}>
              <AppSvgIcon name="swap_airports" size={20} color="neutral1.base" />
            </span>
          </button>
        )}
      </div>
      {drawField("arrival")}
    </div>
  );
});

/** Lets the airports slide past each other: each field has the other's with the next frame, and it comes from where it was. */
function slidePast(pair: HTMLElement | null): void {
  const [first, last] = [pair?.firstElementChild, pair?.lastElementChild] as (HTMLElement | undefined)[];
  if (!first || !last || matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  const distance = last.offsetTop - first.offsetTop;
  const slide = (field: HTMLElement, from: number) =>
    field.animate([{ transform: `translateY(${from}px)` }, { transform: "none" }], {
      duration: 300,
      easing: "ease-in-out",
    });
  slide(first, distance);
  slide(last, -distance);
}

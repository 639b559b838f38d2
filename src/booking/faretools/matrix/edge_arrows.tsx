import { observer } from "mobx-react-lite";
import { type RefObject, useEffect, useState } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./arrows_built_in_texts";
import styles from "./edge_arrows.module.css";
import type { WindowShift } from "./matrix_window";

addBuiltInTexts(texts);

interface Props {
  /** The element that the arrows stand around. */
  scroller: RefObject<HTMLElement | null>;
  hasColumns: boolean;
  hasRows: boolean;
  canShift: (shift: WindowShift) => boolean;
  onShift: (shift: WindowShift) => unknown;
}

const arrows = {
  left: { departureAxis: true, later: false, label: "booking_calendar_matrix_earlier_departures" },
  right: { departureAxis: true, later: true, label: "booking_calendar_matrix_later_departures" },
  up: { departureAxis: false, later: false, label: "booking_calendar_matrix_earlier_returns" },
  down: { departureAxis: false, later: true, label: "booking_calendar_matrix_later_returns" },
} as const;
type Edge = keyof typeof arrows;

/**
 * Arrows that lead on from the first and the last days of a matrix, as soon as people have scrolled there. The keyboard always
 * finds them.
 */
export const EdgeArrows = observer(function EdgeArrows(edges: Props) {
  const reached = useReachedEdges(edges.scroller);
  return (Object.keys(arrows) as Edge[]).map((edge) => {
    const shift = arrows[edge];
    const exists = shift.departureAxis ? edges.hasColumns : edges.hasRows;
    return (
      exists && (
        <EdgeArrowButton
          key={edge}
          edge={edge}
          isShown={reached.includes(edge)}
          onTap={edges.canShift(shift) ? () => edges.onShift(shift) : undefined}
        />
      )
    );
  });
});

const EdgeArrowButton = observer(function EdgeArrowButton(arrow: {
  edge: Edge;
  isShown: boolean;
  /** Answers a tap. Without it there is nothing beyond that edge. */
  onTap: (() => unknown) | undefined;
}) {
  const { edge, isShown, onTap } = arrow;
  return (
    <button
      type="button"
      className={styles.arrow}
      data-edge={edge}
      data-shown={isShown}
      aria-label={translate(arrows[edge].label)}
      // A real disabled button would drop the focus of whoever has just come to the last window.
      aria-disabled={!onTap || undefined}
      onClick={onTap}
    >
      <AppSvgIcon name="chevron_left" color={onTap ? "primary1.base" : "neutral2.base"} />
    </button>
  );
});

/** The edges to which people have scrolled. */
function useReachedEdges(scroller: Props["scroller"]): readonly string[] {
  // The edges are one text: it only changes when people come to an end or leave it.
  const [reached, setReached] = useState("");
  useEffect(() => {
    const { current } = scroller;
    if (!current) return;
    const note = () => {
      const { scrollLeft, scrollTop, scrollWidth, scrollHeight, clientWidth, clientHeight } = current;
      const edges = {
        left: scrollLeft < 1,
        right: scrollLeft > scrollWidth - clientWidth - 1,
        up: scrollTop < 1,
        down: scrollTop > scrollHeight - clientHeight - 1,
      };
      setReached((Object.keys(edges) as Edge[]).filter((edge) => edges[edge]).join());
    };
    current.addEventListener("scroll", note, { passive: true });
    const observer = new ResizeObserver(note);
    observer.observe(current);
    return () => {
      current.removeEventListener("scroll", note);
      observer.disconnect();
    };
  }, [scroller]);
  return reached.split(",");
}

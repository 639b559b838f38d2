const ROOM = 140;

interface Place {
  left: number;
  top: number;
  width: number;
  height: number;
}

export interface TooltipPlacement {
  /** Whether the bubble lies under its target. */
  below: boolean;
  /** How far the bubble is from the upper edge of the screen, in px. Either this or `bottom` is given. */
  top?: number;
  bottom?: number;
  /** How much of the room beside the bubble lies at its left: 0 to 1. */
  shareAtLeft: number;
  arrowLeft: number;
}

/** Finds the place of a bubble: above the target if there is room, else below; if there is none at all, over it. */
export function placeTooltip(target: Place, screen: { width: number; height: number }): TooltipPlacement {
  const { left, top, width, height } = target;
  const across = {
    shareAtLeft: Math.min(Math.max(left / Math.max(screen.width - width, 1), 0), 1),
    arrowLeft: left + width / 2,
  };
  if (top >= ROOM) return { ...across, below: false, bottom: screen.height - top };
  if (top + height + ROOM <= screen.height) return { ...across, below: true, top: top + height };
  return { ...across, below: false, bottom: top + height / 2 };
}

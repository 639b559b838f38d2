import { type MouseEvent, type PointerEvent, useRef } from "react";
import { changeTiles, type Place, placeOf } from "./gliding_tiles";

/** How far a finger has to move to drag, in px. Whoever moves less has tapped. */
const SLOP = 8;

/** A tile under a finger. Until the tile is let go, nothing is laid out or drawn anew. */
class TileDrag {
  readonly #start: Place;
  readonly #from: number;
  #to: number;
  /** The places of the tiles as the move began. */
  #places: readonly Place[] = [];

  constructor(
    readonly tile: HTMLElement,
    readonly tiles: readonly HTMLElement[],
    { clientX, clientY }: PointerEvent,
  ) {
    this.#start = { x: clientX, y: clientY };
    this.#from = tiles.indexOf(tile);
    this.#to = this.#from;
  }

  get hasMoved(): boolean {
    return this.#places.length > 0;
  }

  move({ clientX, clientY, pointerId }: PointerEvent): void {
    const x = clientX - this.#start.x;
    const y = clientY - this.#start.y;
    if (!this.hasMoved) {
      if (Math.hypot(x, y) < SLOP) return;
      this.tile.setPointerCapture(pointerId);
      this.#places = this.tiles.map(placeOf);
      for (const tile of this.tiles) tile.dataset.moving = String(tile === this.tile);
    }
    this.tile.style.transform = `translate(${x}px, ${y}px) scale(1.05)`;
    this.#makeRoom(this.#nearest(x, y));
  }

  /** Ends the move, and answers from where to where it has gone. */
  end(): readonly [from: number, to: number] {
    for (const tile of this.tiles) {
      delete tile.dataset.moving;
      tile.style.transform = "";
    }
    return [this.#from, this.#to];
  }

  #nearest(x: number, y: number): number {
    const own = this.#places[this.#from] ?? { x: 0, y: 0 };
    const distances = this.#places.map((place) => Math.hypot(place.x - own.x - x, place.y - own.y - y));
    return distances.indexOf(Math.min(...distances));
  }

  #makeRoom(to: number): void {
    if (to === this.#to) return;
    this.#to = to;
    for (const [place, tile] of this.tiles.entries()) {
      if (tile === this.tile) continue;
      const isPassed = place > this.#from ? place <= to : place >= to;
      const [now, next] = [this.#places[place], this.#places[place > this.#from ? place - 1 : place + 1]];
      tile.style.transform =
        isPassed && now && next ? `translate(${next.x - now.x}px, ${next.y - now.y}px)` : "";
    }
  }
}

/**
 * Lets people take tiles with `data-movable` to other places, by finger or mouse. A tap stays a tap. The parent of the
 * tiles gets what is returned.
 */
export function useTileDrag(onDrop: (from: number, to: number) => void) {
  const drag = useRef<TileDrag>(undefined);
  const isUnderWay = useRef(false);
  const finish = (isDropped: boolean) => {
    const { current } = drag;
    const hasMoved = isUnderWay.current && current?.hasMoved;
    isUnderWay.current = false;
    if (!hasMoved) return;
    changeTiles(current.tile, () => {
      const [from, to] = current.end();
      if (isDropped && from !== to) onDrop(from, to);
    });
  };
  return {
    onPointerDown(event: PointerEvent<HTMLElement>) {
      const tile = (event.target as Element).closest<HTMLElement>("[data-movable]");
      if (!tile || !event.isPrimary || event.button) return;
      const tiles = [...event.currentTarget.querySelectorAll<HTMLElement>("[data-movable]")];
      drag.current = new TileDrag(tile, tiles, event);
      isUnderWay.current = true;
    },
    onPointerMove(event: PointerEvent) {
      if (isUnderWay.current) drag.current?.move(event);
    },
    onPointerUp: () => finish(true),
    onPointerCancel: () => finish(false),
    /** The end of a move isn't a tap. A key's click has no count. */
    onClickCapture(event: MouseEvent) {
      if (event.detail && drag.current?.hasMoved) event.stopPropagation();
    },
  };
}

import type { WebViewPlace } from "./web_view_contract";

/** After this many pictures in the same place, an element has stopped; and after so many more, it won't go on. */
const STOP = 3;
const REST = 20;

/** The events of whatever may move an element without changing its size. */
const MOVEMENTS = ["animationstart", "transitionrun", "scroll"] as const;

/**
 * Lets people see a web view that lies behind the app's page, through an element of that page. All that the element stands in
 * becomes transparent, but only while the page stays where it is: on its way in or out, the page below would show.
 */
export class WebViewOpening {
  readonly #element: HTMLElement;
  readonly #tell: (place: WebViewPlace) => void;
  readonly #end = new AbortController();
  readonly #sizes = new ResizeObserver(() => this.#follow());
  /** The backgrounds that the elements around the opening had. */
  readonly #grounds = new Map<HTMLElement, string>();
  #told = "";
  #isMoving = false;
  #restsFor = 0;
  #frame: number | undefined;

  constructor(element: HTMLElement, tell: (place: WebViewPlace) => void) {
    this.#element = element;
    this.#tell = tell;
    this.#sizes.observe(element);
    const options = { capture: true, passive: true, signal: this.#end.signal };
    for (const movement of MOVEMENTS)
      document.addEventListener(movement, (event) => this.#followMovement(event), options);
    window.addEventListener("resize", () => this.#follow(), options);
  }

  close(): void {
    this.#end.abort();
    this.#sizes.disconnect();
    if (this.#frame !== undefined) cancelAnimationFrame(this.#frame);
    this.#cover();
  }

  #followMovement({ type, target }: Event): void {
    if (type === "animationstart" && target instanceof Node && target.contains(this.#element))
      this.#isMoving = true;
    this.#follow();
  }

  /** Looks at the element until it rests: nothing tells of each step that it moves. */
  #follow(): void {
    this.#restsFor = 0;
    this.#frame ??= requestAnimationFrame(this.#look);
  }

  readonly #look = (): void => {
    const { x, y, width, height, right, bottom } = this.#element.getBoundingClientRect();
    if (this.#restsFor >= STOP) this.#isMoving = false;
    const isInside = x > -1 && y > -1 && right < window.innerWidth + 1 && bottom < window.innerHeight + 1;
    const place = { x, y, width, height, isOpen: isInside && !this.#isMoving };
    const isNew = this.#told !== JSON.stringify(place);
    if (isNew) {
      this.#told = JSON.stringify(place);
      if (place.isOpen) this.#uncover();
      else this.#cover();
      this.#tell(place);
    }
    this.#restsFor = isNew ? 0 : this.#restsFor + 1;
    this.#frame = this.#restsFor < REST ? requestAnimationFrame(this.#look) : undefined;
  };

  #uncover(): void {
    for (let around: HTMLElement | null = this.#element; around; around = around.parentElement) {
      if (this.#grounds.has(around)) continue;
      this.#grounds.set(around, around.style.background);
      around.style.background = "transparent";
    }
  }

  #cover(): void {
    for (const [around, ground] of this.#grounds) around.style.background = ground;
    this.#grounds.clear();
  }
}

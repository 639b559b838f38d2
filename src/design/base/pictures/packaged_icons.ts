import { folder } from "virtual:packaged_files";
import { afterPicture } from "#/toolkit/use_first_picture";

/** A drawing to copy into an `<svg>`, by a `ref`. */
interface Icon {
  readonly viewBox: string;
  readonly draw: (into: Element | null) => void;
  /** Draws all of it in one colour, that of the text. */
  readonly drawTinted: (into: Element | null) => void;
}

let markups: Readonly<Record<string, string>> = {};
const icons = new Map<string, Icon>();

/**
 * Loads all small drawings, which come in one file. A browser makes a document of each `<img>` with a drawing, for which a slow
 * phone needs some 15 ms, and people would see a new page's icons come one after another.
 */
export async function loadPackagedIcons(): Promise<void> {
  const answer = await fetch(`${folder}icons.json`);
  markups = await answer.json();
}

const markupOf = (address: string) =>
  address.startsWith(folder) ? markups[address.slice(folder.length)] : undefined;

/** Draws what moves by itself into an empty element, by a `ref`. The names and styles of the drawing stay its own there. */
export async function drawMoving(into: HTMLElement | null, address: string): Promise<void> {
  if (!into || into.shadowRoot) return;
  const tree = into.attachShadow({ mode: "open" });
  // People first see the page around the drawing, and often what it stands for comes at once.
  await new Promise<void>((seen) => afterPicture(seen));
  if (!into.isConnected) return;
  try {
    const markup = markupOf(address) ?? (await (await fetch(address)).text());
    tree.innerHTML = `<style>svg { display: block; inline-size: 100%; block-size: 100% }</style>${markup}`;
  } catch {
    // The drawing only decorates what people read beside it.
  }
}

/** Finds a small drawing by its address. Large ones have only their file, as have all others until they are loaded. */
export function findIcon(address: string): Icon | undefined {
  const known = icons.get(address);
  const markup = markupOf(address);
  if (known || !markup) return known;
  const icon = readIcon(markup);
  icons.set(address, icon);
  return icon;
}

function readIcon(markup: string): Icon {
  const tinted = markup.replace(/(fill|stroke)="(?!none)[^"]*"/g, '$1="currentColor"');
  return {
    viewBox: /viewBox="([^"]*)"/.exec(markup)?.[1] ?? "",
    draw: copierOf(markup),
    drawTinted: copierOf(tinted),
  };
}

function copierOf(markup: string): Icon["draw"] {
  let original: Element | undefined;
  return (into) => {
    if (!into) return;
    if (!original) {
      original = document.createElementNS("http://www.w3.org/2000/svg", "g");
      original.innerHTML = markup;
    }
    into.replaceChildren(...original.cloneNode(true).childNodes);
  };
}

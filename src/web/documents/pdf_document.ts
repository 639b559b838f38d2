import { getDocument, type PDFDocumentProxy, PDFWorker } from "pdfjs-dist/legacy/build/pdf.mjs";

const WIDEST = 2400;

/** Reads one document with the worker given. */
export class PdfReader {
  readonly #script: Worker;
  readonly #worker: PDFWorker;
  #task: ReturnType<typeof getDocument> | undefined;

  constructor(script: Worker) {
    this.#script = script;
    this.#worker = PDFWorker.create({ port: script });
  }

  async open(data: ArrayBuffer): Promise<PdfDocument> {
    this.#task = getDocument({
      data,
      worker: this.#worker,
      BinaryDataFactory: Supplies,
      useWorkerFetch: false,
    });
    const pdf = await Promise.race([this.#task.promise, this.#failure()]);
    const { width, height } = (await pdf.getPage(1)).getViewport({ scale: 1 });
    return new PdfDocument(pdf, width / height);
  }

  /** Closes the document. Its fonts would stay with the app until they are taken back. */
  async close(): Promise<void> {
    await this.#task?.destroy();
    this.#worker.destroy();
  }

  #failure(): Promise<never> {
    return new Promise((_, reject) => {
      this.#script.onerror = () => reject(new Error("The worker for documents has failed"));
    });
  }
}

class Supplies {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    return (await import("./pdf_supplies")).readSupply(filename);
  }
}

export class PdfDocument {
  readonly #pdf: PDFDocumentProxy;
  readonly pageCount: number;
  /** The width of the first page divided by its height. The others are mostly the same. */
  readonly shape: number;
  #lastDrawing: Promise<unknown> = Promise.resolve();

  constructor(pdf: PDFDocumentProxy, shape: number) {
    this.#pdf = pdf;
    this.pageCount = pdf.numPages;
    this.shape = shape;
  }

  /**
   * Draws a page as wide as the canvas stands there, and answers its shape. Pages come one after another, so that the
   * first isn't held up by those that nobody sees yet. Rejects when `signal` ends it.
   */
  draw(number: number, canvas: HTMLCanvasElement, signal: AbortSignal): Promise<number> {
    const drawing = this.#lastDrawing.then(() => this.#draw(number, canvas, signal));
    this.#lastDrawing = drawing.catch(() => {});
    return drawing;
  }

  /** The words of a page, for those who can't see it. */
  async readText(number: number): Promise<string> {
    const page = await this.#pdf.getPage(number);
    const { items } = await page.getTextContent();
    return items.map((item) => ("str" in item ? `${item.str}${item.hasEOL ? "\n" : ""}` : "")).join("");
  }

  async #draw(number: number, canvas: HTMLCanvasElement, signal: AbortSignal): Promise<number> {
    signal.throwIfAborted();
    const page = await this.#pdf.getPage(number);
    signal.throwIfAborted();
    const { width, height } = page.getViewport({ scale: 1 });
    // The drawing is fine enough for people who enlarge it, within what a phone can hold.
    const scale = Math.min(canvas.clientWidth * Math.max(devicePixelRatio, 2), WIDEST) / width;
    canvas.width = width * scale;
    canvas.height = height * scale;
    const drawing = page.render({ canvas, viewport: page.getViewport({ scale }) });
    const cancel = () => drawing.cancel();
    signal.addEventListener("abort", cancel);
    try {
      await drawing.promise;
      return width / height;
    } finally {
      signal.removeEventListener("abort", cancel);
      page.cleanup();
    }
  }
}

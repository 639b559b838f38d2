import { port } from "./port";
import type {
  NewWebView,
  OfferedFile,
  WebViewContent,
  WebViewListener,
  WebViewMessage,
  WebViews,
} from "./web_view_contract";
import { frameWebViews } from "./web_view_frames";
import { WebViewOpening } from "./web_view_opening";

const webViews = port<WebViews>("WebViews", () => frameWebViews);

const listeners = new Map<string, WebViewListener>();
let hearing: Promise<unknown> | undefined;
let lastNumber = 0;

async function hear({ view, event, detail, question }: WebViewMessage): Promise<void> {
  let answer: unknown;
  try {
    answer = await listeners.get(view)?.[event](detail as never);
  } catch (error) {
    reportError(error);
  }
  if (question !== undefined) await webViews.answer({ question, answer: answer ?? null });
}

/** One web view on a page of the app. */
export class WebView {
  readonly #view = `web_view_${++lastNumber}`;
  #opening: WebViewOpening | undefined;

  /** Makes the web view, which shows nothing until the first `load`. */
  async create(options: Omit<NewWebView, "view">, listener: WebViewListener): Promise<void> {
    listeners.set(this.#view, listener);
    hearing ??= webViews.addListener("message", (message) => void hear(message));
    await hearing;
    // People may have left by now.
    if (!listeners.has(this.#view)) return;
    const { liesBehind } = await webViews.create({ view: this.#view, ...options });
    const place = document.getElementById(options.place);
    if (!liesBehind || !place || !listeners.has(this.#view)) return;
    this.#opening = new WebViewOpening(
      place,
      (where) => void webViews.move({ view: this.#view, ...where }).catch(reportError),
    );
  }

  /** Closes the web view. Nothing is heard of it afterwards. */
  async destroy(): Promise<void> {
    listeners.delete(this.#view);
    this.#opening?.close();
    await webViews.destroy({ view: this.#view });
  }

  load = (content: WebViewContent): Promise<void> => webViews.load({ view: this.#view, content });
  reload = (): Promise<void> => webViews.reload({ view: this.#view });
  stop = (): Promise<void> => webViews.stop({ view: this.#view });
  goBack = (): Promise<void> => webViews.goBack({ view: this.#view });
  clearCache = (): Promise<void> => webViews.clearCache({ view: this.#view });
  clearCertificateDecisions = (): Promise<void> => webViews.clearCertificateDecisions({ view: this.#view });

  saveMadeFile = (file: OfferedFile): Promise<void> => webViews.saveMadeFile({ view: this.#view, ...file });

  /** Runs a script in the shown document. With `origins`, only if it is one of theirs. */
  evaluate = (script: string, origins?: readonly string[]): Promise<void> =>
    webViews.evaluate({ view: this.#view, script, origins });

  /** The certificate of the shown page, in base64; nothing where certificates can't be read. */
  async readCertificate(): Promise<string | undefined> {
    return (await webViews.readCertificate({ view: this.#view })).bytes;
  }
}

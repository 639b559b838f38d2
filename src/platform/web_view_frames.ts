import { WebPlugin } from "@capacitor/core";
import type { NewWebView, WebViewMessage, WebViews } from "./web_view_contract";
import { type Raise, WebViewFrame } from "./web_view_frame";

type Named = { view: string };

/** In a browser, web views are frames. */
class FrameWebViews extends WebPlugin implements WebViews {
  readonly #frames = new Map<string, WebViewFrame>();
  readonly #questions = new Map<number, (answer: unknown) => void>();
  #lastQuestion = 0;

  /** The names of the open web views. */
  get names(): readonly string[] {
    return [...this.#frames.keys()];
  }

  /** Raises what web views tell, for tests. A browser asks its people about certificates, logins and devices itself. */
  raise(view: string): Raise {
    return (event, detail) =>
      new Promise((resolve) => {
        const question = ++this.#lastQuestion;
        this.#questions.set(question, resolve as (answer: unknown) => void);
        this.notifyListeners("message", { view, event, detail, question } satisfies WebViewMessage);
      });
  }

  async answer({ question, answer }: { question: number; answer: unknown }): Promise<void> {
    this.#questions.get(question)?.(answer);
    this.#questions.delete(question);
  }

  async create(options: NewWebView): Promise<{ liesBehind?: boolean }> {
    this.#frames.set(options.view, new WebViewFrame(options, this.raise(options.view)));
    return {};
  }

  /** A frame lies in its place by itself. */
  async move(): Promise<void> {}

  async destroy({ view }: Named): Promise<void> {
    this.#frames.get(view)?.remove();
    this.#frames.delete(view);
  }

  load: WebViews["load"] = async ({ view, content }) => this.#frames.get(view)?.load(content);
  reload: WebViews["reload"] = async ({ view }) => this.#frames.get(view)?.reload();
  goBack: WebViews["goBack"] = async ({ view }) => this.#frames.get(view)?.goBack();
  evaluate: WebViews["evaluate"] = async ({ view, script, origins }) =>
    this.#frames.get(view)?.evaluate(script, origins);

  saveMadeFile: WebViews["saveMadeFile"] = async ({ view, ...file }) => {
    const frame = this.#frames.get(view);
    if (!frame) throw new Error("The page has closed");
    frame.saveMadeFile(file);
  };

  // A frame can't be stopped, and the browser keeps its cache and its certificates to itself.
  async stop(): Promise<void> {}
  async clearCache(): Promise<void> {}
  async clearCertificateDecisions(): Promise<void> {}

  /** The certificate of the shown page, in base64. A browser shows it to nobody, so tests put one here. */
  certificate: string | undefined;
  readCertificate = async () => (this.certificate ? { bytes: this.certificate } : {});
}

export const frameWebViews = new FrameWebViews();

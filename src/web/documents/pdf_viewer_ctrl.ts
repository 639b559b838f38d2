import { observable, observableRef } from "mobx";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { isConnected } from "#/core/http/connectivity";
import { logDebug } from "#/core/report/app_log";
import { downloadFile, readFile } from "#/platform/file_download";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { isListed } from "#/web/view/bridge/who_may_call";
import { documentFileName } from "./file_names";
import { shareFileAtPath } from "./file_sharing";
import type { PagesInSight } from "./pages_in_sight";
import type { PdfDocument } from "./pdf_document";
import { startPdfWorker } from "./pdf_worker";

export interface PdfViewerArguments {
  /** The document's address: on the web, of a packaged file below "assets", or of a file of the phone. */
  readonly url?: string;
  readonly title?: string;
  /** The headers that go along when the document is fetched. */
  readonly headers?: Readonly<Record<string, string>>;
  /** Whether a link or a hosted page has named the address: then no redirect may lead to a stranger's document. */
  readonly isFromLink?: boolean;
}

/** One visit to a document. */
export class PdfViewerCtrl extends BaseCtrl {
  readonly #args: PdfViewerArguments;
  readonly #fileName: string;
  /** Ends with the place of the document's file, or with nothing when it can't be read. */
  #opening: Promise<string | undefined> | undefined;
  #isSharing = false;

  @observableRef accessor document: PdfDocument | undefined;
  @observable accessor failure: "offline" | "unreadable" | undefined;
  @observable accessor currentPage = 1;
  /** Only the pages from here to `lastDrawn` are drawn. */
  @observable accessor firstDrawn = 1;
  @observable accessor lastDrawn = 1;

  constructor(args: PdfViewerArguments) {
    super();
    this.#args = args;
    this.#fileName = documentFileName(args.url ?? "");
  }

  override onStart(): void {
    this.openPdfDocument();
  }

  /** Opens the document, and after a failure anew. */
  openPdfDocument(): void {
    this.failure = undefined;
    this.#opening = this.#open();
  }

  leave(): void {
    this.closePage();
  }

  follow({ current, first, last }: PagesInSight): void {
    this.currentPage = current;
    this.firstDrawn = first;
    this.lastDrawn = last;
  }

  /** Shares the file that is shown, so it needs neither its headers nor the network again. */
  share(): void {
    if (!this.failure) {
      this.showToaster({ message: translate("pdf_form_loading"), type: ToastType.neutral });
    }
    void this.#shareOnce().then((isShared) => {
      if (!isShared) this.showToaster({ message: translate("error_general"), type: ToastType.error });
    });
  }

  /** Shares the document, and answers whether that worked. Another try meanwhile fails at once. */
  async #shareOnce(): Promise<boolean> {
    if (this.#isSharing) return false;
    this.#isSharing = true;
    try {
      const file = await this.#opening;
      return file !== undefined && (await shareFileAtPath(file, this.#fileName));
    } finally {
      this.#isSharing = false;
    }
  }

  async #open(): Promise<string | undefined> {
    // The worker is made ready while the document is on its way.
    const worker = startPdfWorker();
    const reader = import("./pdf_document").then(({ PdfReader }) => new PdfReader(worker));
    const closeReader = this.own(() => {
      const closed = reader.then((ready) => ready.close());
      closed.catch(() => {}).finally(() => worker.terminate());
    });
    try {
      const [ready, file] = await Promise.all([reader, this.#fetch()]);
      this.document = await ready.open(await readFile(file));
      return file;
    } catch (error) {
      closeReader();
      if (this.signal.aborted) return undefined;
      logDebug("pdf_viewer: the document can't be opened", error);
      this.failure = (await isConnected()) ? "unreadable" : "offline";
      return undefined;
    }
  }

  async #fetch(): Promise<string> {
    const { url = "", headers, isFromLink } = this.#args;
    logDebug(`pdf_viewer: url:${url}`);
    const mayComeFrom = isFromLink ? isListed : undefined;
    if (url.startsWith("http")) return downloadFile(this.#fileName, url, { headers, mayComeFrom });
    return url.startsWith("assets") ? resolveResourcePath(url.replace(/.*\//, "")) : url;
  }
}

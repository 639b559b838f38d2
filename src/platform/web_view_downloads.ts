import { port } from "./port";

/** A download as the phone's own downloader takes it. */
export interface BackgroundDownload {
  readonly url: string;
  readonly saved_dir: string;
  readonly file_name: string;
  /** The headers as JSON text. */
  readonly headers: string;
  /** Whether the cookies go along that the web view has for this address. */
  readonly with_cookies: boolean;
  readonly show_notification: boolean;
  readonly open_file_from_notification: boolean;
  readonly requires_storage_not_low: boolean;
  readonly save_in_public_storage: boolean;
  /** How long the download may take, in milliseconds. */
  readonly timeout: number;
  readonly allow_cellular: boolean;
}

interface BackgroundDownloader {
  findFolder(): Promise<{ path: string }>;
  enqueue(download: BackgroundDownload): Promise<{ task?: string }>;
}

const MINUTE = 60_000;

const downloader = port<BackgroundDownloader>("BackgroundDownloader", () => ({
  findFolder: async () => ({ path: "" }),
  async enqueue({ url }) {
    // A link would leave the app when the server sends a page instead of a file.
    const frame = document.createElement("iframe");
    frame.hidden = true;
    frame.setAttribute("sandbox", "allow-downloads");
    frame.src = url;
    document.body.append(frame);
    setTimeout(() => frame.remove(), MINUTE);
    return { task: url };
  },
}));

/** The folder where the phone keeps files for other apps. */
export const findDownloadFolder = async (): Promise<string> => (await downloader.findFolder()).path;

/** Hands a download to the phone. Rejects when the phone doesn't take it. */
export async function enqueueDownload(download: BackgroundDownload): Promise<void> {
  const { task } = await downloader.enqueue(download);
  if (!task) throw new Error("The phone has refused the download");
}

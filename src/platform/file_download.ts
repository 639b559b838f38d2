import { Capacitor } from "@capacitor/core";
import { port } from "./port";

interface FileTransfer {
  /**
   * Downloads a file, and fails for every answer but a success. The phone writes it into the app's temporary folder, over an
   * earlier file of this name, and answers with its address; a browser hands it over. Headers don't follow to another origin.
   */
  downloadFile(transfer: { url: string; name: string; headers: Readonly<Record<string, string>> }): Promise<{
    /** Where the file has come from, after all redirects. */
    url: string;
    file: string | Blob;
  }>;
  /** Deletes all files that `downloadFile` has left. */
  deleteFiles(): Promise<void>;
}

const fileTransfer = port<FileTransfer>("FileTransfer", () => ({
  async downloadFile({ url, headers }) {
    const answer = await fetch(url, { headers });
    if (!answer.ok) throw new Error(`The server answered ${answer.status}`);
    return { url: answer.url, file: await answer.blob() };
  },
  async deleteFiles() {
    for (const address of browserFiles.values()) URL.revokeObjectURL(address);
    browserFiles.clear();
  },
}));

interface Download {
  readonly headers?: Readonly<Record<string, string>> | undefined;
  /** Judges an address from which the file has really come. */
  readonly mayComeFrom?: ((address: string) => boolean) | undefined;
}

/**
 * Fetches a file into the app's temporary folder, over an earlier one of this name, and answers where it lies. On the
 * phone the page has another origin than the airline, so the phone itself sends the request.
 */
export async function downloadFile(
  name: string,
  url: string,
  { headers = {}, mayComeFrom = () => true }: Download = {},
): Promise<string> {
  const { file, url: source } = await fileTransfer.downloadFile({ url, name, headers });
  if (!mayComeFrom(source)) throw new Error("The file has come from another site than it should");
  return typeof file === "string" ? file : keepInBrowser(name, file);
}

/** Deletes all downloaded files: documents that people have opened or shared may be about them. */
export const deleteFiles = (): Promise<void> => fileTransfer.deleteFiles();

/** The downloaded files of a browser, which has no folder for them. */
const browserFiles = new Map<string, string>();

function keepInBrowser(name: string, file: Blob): string {
  URL.revokeObjectURL(browserFiles.get(name) ?? "");
  const address = URL.createObjectURL(file);
  browserFiles.set(name, address);
  return address;
}

/** What is in a file of the phone or of the app's package. */
export async function readFile(address: string): Promise<ArrayBuffer> {
  // For Capacitor, a packaged file's path would lie on the phone, too.
  const place = address.startsWith("file:") ? Capacitor.convertFileSrc(address) : address;
  const answer = await fetch(place);
  if (!answer.ok) throw new Error("There is no such file");
  return answer.arrayBuffer();
}

import { DamagedValueError } from "./encrypted_text";
import { type MessageToPage, type MessageToWorker, textParts } from "./text_parts";

export async function encryptLargeValue(key: CryptoKey, text: string): Promise<string> {
  const { encrypted } = await askWorker(async (tell) => {
    for (const part of textParts(text)) {
      tell(part);
      await nextTask();
    }
    tell({ key });
  });
  return encrypted as string;
}

export async function decryptLargeValue(key: CryptoKey, encrypted: string): Promise<string> {
  return (await askWorker(async (tell) => tell({ key, encrypted }))).text;
}

/** Starts a worker, tells it what to do, and answers what comes back. */
async function askWorker(
  ask: (tell: (message: MessageToWorker) => void) => Promise<void>,
): Promise<{ text: string; encrypted?: string }> {
  const worker = new Worker(new URL("./encrypted_text_worker.ts", import.meta.url), { type: "module" });
  try {
    return await new Promise((resolve, reject) => {
      let text = "";
      worker.onmessage = ({ data }: MessageEvent<MessageToPage>) => {
        if (typeof data === "string") text += data;
        else if ("error" in data)
          reject(data.isDamaged ? new DamagedValueError("A large value can't be decrypted") : data.error);
        else resolve({ text, encrypted: data.encrypted });
      };
      worker.onerror = () => reject(new Error("The worker for large values has failed"));
      ask((message) => worker.postMessage(message)).catch(reject);
    });
  } finally {
    worker.terminate();
  }
}

/**
 * Lets the page answer fingers before the work goes on. A timer would do so, too, but crawl while the app is in the background.
 */
function nextTask(): Promise<unknown> {
  return new Promise((come) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = come;
    port2.postMessage(undefined);
  });
}

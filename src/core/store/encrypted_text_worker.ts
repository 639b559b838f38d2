import { DamagedValueError, decryptText, encryptText } from "./encrypted_text";
import { type MessageToPage, type MessageToWorker, textParts } from "./text_parts";

const answer = (message: MessageToPage): void => postMessage(message);

let text = "";

addEventListener("message", async ({ data }: MessageEvent<MessageToWorker>) => {
  try {
    if (typeof data === "string") text += data;
    else if (data.encrypted) {
      for (const part of textParts(await decryptText(data.key, data.encrypted))) answer(part);
      answer({});
    } else answer({ encrypted: await encryptText(data.key, text) });
  } catch (error) {
    // A class doesn't survive the way to the page.
    answer({ error, isDamaged: error instanceof DamagedValueError });
  }
});

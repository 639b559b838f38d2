import { prepareZXingModule, readBarcodes } from "zxing-wasm/reader";
import readerFile from "zxing-wasm/reader/zxing_reader.wasm?url";

prepareZXingModule({ overrides: { locateFile: () => readerFile } });

/** The width of the pictures that are read, in px. Larger ones would hold up a slow phone. */
const WIDTH = 640;
const PAUSE = 150;
/** How long a code has to be out of sight until it counts again, in milliseconds. */
const FORGOTTEN = 1000;

/**
 * Reads codes of all kinds from a camera, until the function that this returns is called. A code is told until `onCode` answers
 * that it counts, and then no more while it stays in sight.
 */
export function readCodes(
  video: HTMLVideoElement,
  onCode: (text: string) => boolean,
  onFailure: (error: unknown) => void,
): () => void {
  const canvas = document.createElement("canvas");
  const context = canvas.getContext("2d", { willReadFrequently: true });
  let timer: ReturnType<typeof setTimeout>;
  let isOver = false;
  let told = "";
  let goneSince: number | undefined;
  const look = async () => {
    const picture = context && takePicture(video, canvas, context);
    const [found] = picture ? await readBarcodes(picture, { maxNumberOfSymbols: 1 }) : [];
    if (isOver) return;
    note(found?.text ?? "");
    timer = setTimeout(lookOn, PAUSE);
  };
  const note = (text: string) => {
    if (text && text === told) {
      goneSince = undefined;
      return;
    }
    const now = performance.now();
    goneSince ??= now;
    if (now - goneSince > FORGOTTEN) told = "";
    if (!text || !onCode(text)) return;
    told = text;
    goneSince = undefined;
  };
  const lookOn = () => void look().catch(onFailure);
  lookOn();
  return () => {
    isOver = true;
    clearTimeout(timer);
  };
}

function takePicture(
  video: HTMLVideoElement,
  canvas: HTMLCanvasElement,
  context: CanvasRenderingContext2D,
): ImageData | undefined {
  const { videoWidth, videoHeight } = video;
  if (!videoWidth) return undefined;
  canvas.width = Math.min(WIDTH, videoWidth);
  canvas.height = Math.round((videoHeight / videoWidth) * canvas.width);
  context.drawImage(video, 0, 0, canvas.width, canvas.height);
  return context.getImageData(0, 0, canvas.width, canvas.height);
}

// The worker's script is taken as it is: the build would only take time to read 1.3 MB again.
import script from "pdfjs-dist/legacy/build/pdf.worker.min.mjs?url";

/** Starts what reads a document, while everything else for it is still being loaded. */
export const startPdfWorker = (): Worker => new Worker(script, { type: "module" });

import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import { logDebug } from "#/core/report/app_log";
import { translate } from "#/toolkit/translations";
import type { PdfDocument } from "./pdf_document";
import styles from "./pdf_page_view.module.css";

interface Props {
  document: PdfDocument;
  number: number;
  /** Whether the page is drawn. Undrawn, it keeps its place but costs no memory. */
  isDrawn: boolean;
}

export const PdfPageView = observer(function PdfPageView({ document, number, isDrawn }: Props) {
  const [shape, setShape] = useState<number>();
  const [text, setText] = useState("");
  const [isFailed, setFailed] = useState(false);
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const sheet = canvas.current;
    if (!isDrawn || !sheet) return;
    const abort = new AbortController();
    const draw = async () => {
      setShape(await document.draw(number, sheet, abort.signal));
      setText(await document.readText(number));
    };
    draw().catch((error) => {
      if (abort.signal.aborted) return;
      logDebug(`pdf_viewer: page ${number} can't be drawn`, error);
      setFailed(true);
    });
    return () => {
      abort.abort();
      // The sheet's memory goes now, not when somebody tidies up.
      sheet.width = 0;
    };
  }, [document, number, isDrawn]);
  return (
    <li className={styles.page} style={{ aspectRatio: shape ?? document.shape }} aria-busy={!shape}>
      {isDrawn && <canvas ref={canvas} role="img" aria-label={text || String(number)} />}
      {isFailed && <p className={styles.failure}>{translate("error_general")}</p>}
    </li>
  );
});

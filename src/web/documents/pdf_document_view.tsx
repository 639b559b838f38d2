import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { useCtrl } from "#/toolkit/entry_context";
import { findPagesInSight } from "./pages_in_sight";
import type { PdfDocument } from "./pdf_document";
import styles from "./pdf_document_view.module.css";
import { PdfPageView } from "./pdf_page_view";
import { PdfViewerCtrl } from "./pdf_viewer_ctrl";
import { followPinch } from "./pinch_zoom";

/** The pages of a document below each other. They move within the element around them. */
export const PdfDocumentView = observer(function PdfDocumentView({ document }: { document: PdfDocument }) {
  const viewer = useCtrl(PdfViewerCtrl);
  const list = useRef<HTMLOListElement>(null);
  useEffect(() => {
    const pages = list.current;
    const scroller = pages?.parentElement;
    if (!pages || !scroller) return;
    const follow = () => viewer.follow(findPagesInSight(scroller, pages.children));
    const sizes = new ResizeObserver(follow);
    sizes.observe(pages);
    scroller.addEventListener("scroll", follow, { passive: true });
    const stopPinch = followPinch(scroller, pages);
    return () => {
      sizes.disconnect();
      scroller.removeEventListener("scroll", follow);
      stopPinch();
    };
  }, [viewer]);
  return (
    <ol ref={list} className={styles.pages}>
      {Array.from({ length: document.pageCount }, (_, place) => place + 1).map((number) => (
        <PdfPageView
          key={number}
          document={document}
          number={number}
          isDrawn={number >= viewer.firstDrawn && number <= viewer.lastDrawn}
        />
      ))}
    </ol>
  );
});

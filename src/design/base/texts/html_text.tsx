import { observer } from "mobx-react-lite";
import { useEffect, useLayoutEffect, useRef } from "react";
import styles from "./html_text.module.css";
import { cleanMarkup } from "./remote_markup";
import { openTextLink } from "./text_links";

export interface HtmlTextProps {
  /** HTML from anywhere. */
  html: string;
  /** Gets a link's address. Without it, links open outside the app. */
  onLinkTap?: (address: string) => void;
  className?: string;
}

/** A text that comes as HTML, in the app's own type. */
export const HtmlText = observer(function HtmlText(text: HtmlTextProps) {
  const { html, onLinkTap = openTextLink, className = "" } = text;
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => place.current?.replaceChildren(cleanMarkup(html)), [html]);
  useEffect(() => {
    const element = place.current;
    const follow = (event: MouseEvent) => {
      const link = event.target instanceof Element && event.target.closest("a[href]");
      if (!link) return;
      event.preventDefault();
      onLinkTap(link.getAttribute("href") ?? "");
    };
    element?.addEventListener("click", follow);
    return () => element?.removeEventListener("click", follow);
  }, [onLinkTap]);
  // A text without any markup says by its line breaks what others say by their paragraphs.
  const isPlain = !/<\/?[a-z]/i.test(html);
  return <div ref={place} className={`${styles.text} ${className}`} data-plain={isPlain || undefined} />;
});

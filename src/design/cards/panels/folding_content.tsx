import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import styles from "./folding_content.module.css";

interface Props {
  isOpen: boolean;
  /** Hears that the content has come to its whole height. */
  onUnfolded?: (() => void) | undefined;
  children: ReactNode;
}

/** Content that unfolds and folds by its height. What is there from the beginning isn't measured. */
export function FoldingContent({ isOpen, onUnfolded, children }: Props) {
  const content = useRef<HTMLDivElement>(null);
  const motion = useRef<Animation>(undefined);
  const wasOpen = useRef(isOpen);
  const [isDrawn, setDrawn] = useState(isOpen);
  if (isOpen && !isDrawn) setDrawn(true);

  useLayoutEffect(() => {
    const element = content.current;
    if (!element || wasOpen.current === isOpen) return;
    wasOpen.current = isOpen;
    const from = isOpen && !motion.current ? 0 : element.offsetHeight;
    motion.current?.cancel();
    const to = isOpen ? element.scrollHeight : 0;
    const duration = matchMedia("(prefers-reduced-motion: reduce)").matches ? 0 : 200;
    const folding = element.animate(
      { blockSize: [`${from}px`, `${to}px`] },
      { duration, easing: "ease-in", fill: isOpen ? "none" : "forwards" },
    );
    motion.current = folding;
    folding.onfinish = () => {
      motion.current = undefined;
      if (isOpen) onUnfolded?.();
      else setDrawn(false);
    };
  }, [isOpen, onUnfolded]);

  if (!isDrawn) return null;
  return (
    <div ref={content} className={styles.content} inert={!isOpen}>
      {children}
    </div>
  );
}

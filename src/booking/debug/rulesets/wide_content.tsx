import { observer } from "mobx-react-lite";
import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import styles from "./rulesets.module.css";
import { thumbOf } from "./scroll_thumb";

/** Content wider than any phone. A bar below shows which part of it is in sight. */
export const WideContent = observer(function WideContent({ children }: { children: ReactNode }) {
  const area = useRef<HTMLDivElement>(null);
  const [thumb, setThumb] = useState({ width: 0, start: 0 });
  const follow = () => {
    const { clientWidth = 0, scrollWidth = 0, scrollLeft = 0 } = area.current ?? {};
    const rest = scrollWidth - clientWidth;
    // The way scrolled is counted from the end of the line in languages that run to the left.
    setThumb(thumbOf(clientWidth, rest > 0 ? Math.abs(scrollLeft) / rest : 0));
  };
  useLayoutEffect(follow, []);
  return (
    <div className={styles.wide}>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: keys scroll what has the focus */}
      <div ref={area} className={styles.area} tabIndex={0} onScroll={follow}>
        <div>{children}</div>
      </div>
      <div className={styles.track}>
        <div style={{ inlineSize: thumb.width, marginInlineStart: thumb.start }} />
      </div>
    </div>
  );
});

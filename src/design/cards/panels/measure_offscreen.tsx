import { observer } from "mobx-react-lite";
import { type CSSProperties, type ReactNode, useEffectEvent, useLayoutEffect, useRef } from "react";
import { cssSize, type Size } from "#/design/base/pictures/css_values";
import styles from "./measure_offscreen.module.css";

export interface MeasuredSize {
  readonly width: number;
  readonly height: number;
}

interface Limits {
  minWidth?: Size;
  /** The greatest width. Without it, that of the page. */
  maxWidth?: Size;
  minHeight?: Size;
  maxHeight?: Size;
}

/**
 * A copy of a view to be drawn anywhere in the page. Nobody sees or reaches it; it tells its size in px before the
 * page is painted, and again when that changes:
 *
 *     {measureOffscreen(bar, ({ height }) => setHeight(height))}
 */
export function measureOffscreen(
  view: ReactNode,
  onMeasured: (size: MeasuredSize) => void,
  limits: Limits = {},
): ReactNode {
  return (
    <MeasuredCopy onMeasured={onMeasured} {...limits}>
      {view}
    </MeasuredCopy>
  );
}

interface Props extends Limits {
  onMeasured: (size: MeasuredSize) => void;
  children: ReactNode;
}

const MeasuredCopy = observer(function MeasuredCopy(copy: Props) {
  const { minWidth, maxWidth = "100vw", minHeight, maxHeight } = copy;
  const box = useRef<HTMLDivElement>(null);
  const told = useRef<MeasuredSize>(undefined);
  const measure = useEffectEvent(() => {
    if (!box.current) return;
    const { width, height } = box.current.getBoundingClientRect();
    if (told.current?.width === width && told.current.height === height) return;
    told.current = { width, height };
    copy.onMeasured(told.current);
  });

  useLayoutEffect(() => {
    measure();
    const observer = new ResizeObserver(() => measure());
    if (box.current) observer.observe(box.current);
    return () => observer.disconnect();
  }, []);

  const limits: CSSProperties = {
    minInlineSize: cssSize(minWidth),
    maxInlineSize: cssSize(maxWidth),
    minBlockSize: cssSize(minHeight),
    maxBlockSize: cssSize(maxHeight),
  };
  return (
    <div className={styles.place} inert>
      <div ref={box} className={styles.copy} style={limits}>
        {copy.children}
      </div>
    </div>
  );
});

import { observer } from "mobx-react-lite";
import {
  type CSSProperties,
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useImperativeHandle,
  useState,
} from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import { EntryContext } from "#/toolkit/entry_context";
import type { StackEntry } from "#/toolkit/stack_entry";
import styles from "./expandable_panel.module.css";
import { FoldingContent } from "./folding_content";

export interface ExpandablePanelHandle {
  /** Closes an open panel, as a tap would. */
  collapse: () => void;
}

interface Props {
  ref?: Ref<ExpandablePanelHandle>;
  /** The name under which the page keeps whether the panel is open, for as long as the page lives. */
  panelKey?: string;
  titleBuilder: (isExpanded: boolean) => ReactNode;
  /** What a screen reader says for the header. Without it, the words inside. */
  label?: (isExpanded: boolean) => string;
  children: ReactNode;
  initiallyExpanded?: boolean;
  /** Whether something in the panel must be seen: it opens, and can't be closed. */
  staysOpen?: boolean;
  headerPadding?: CSSProperties["padding"];
  /** The icon of the open panel. Together with `collapsedIcon`, it takes the place of the turning arrow. */
  expandedIcon?: ReactNode;
  collapsedIcon?: ReactNode;
  /** The colour of the line below the header while the panel is open, a token. */
  expandedLineColor?: string;
  collapsedLineColor?: string;
  onExpansionChanged?: (isExpanded: boolean) => void;
  /** Whether the panel is always open, without a header. */
  staticMode?: boolean;
}

const kept = new WeakMap<StackEntry, Map<string, boolean>>();

/** A header that opens and closes what lies below it. */
export const ExpandablePanel = observer(function ExpandablePanel(panel: Props) {
  const { collapsedLineColor, expandedLineColor, children } = panel;
  const { isExpanded, change } = useExpansion(panel);
  useImperativeHandle(panel.ref, () => ({ collapse: () => isExpanded && change(false) }));

  if (panel.staticMode) {
    return (
      <div>
        {children}
        {drawLine(collapsedLineColor, styles.staticLine)}
      </div>
    );
  }
  return (
    <div className={styles.panel} data-open={isExpanded}>
      <button
        type="button"
        className={styles.header}
        style={{ padding: panel.headerPadding }}
        aria-label={panel.label?.(isExpanded)}
        aria-expanded={isExpanded}
        aria-disabled={panel.staysOpen || undefined}
        onClick={() => change(!isExpanded)}
      >
        <span className={styles.title}>{panel.titleBuilder(isExpanded)}</span>
        {drawIcon(panel)}
      </button>
      {isExpanded && drawLine(expandedLineColor)}
      <FoldingContent isOpen={isExpanded}>{children}</FoldingContent>
      {!isExpanded && drawLine(collapsedLineColor)}
    </div>
  );
});

function useExpansion(panel: Props) {
  const { panelKey = "", staysOpen = false, initiallyExpanded = false, onExpansionChanged } = panel;
  const entry = useContext(EntryContext);
  const [isExpanded, setExpanded] = useState(
    () => staysOpen || ((entry && kept.get(entry)?.get(panelKey)) ?? initiallyExpanded),
  );
  const change = (expanded: boolean) => {
    if (staysOpen && !expanded) return;
    setExpanded(expanded);
    if (entry && panelKey) kept.set(entry, (kept.get(entry) ?? new Map()).set(panelKey, expanded));
    onExpansionChanged?.(expanded);
  };
  useEffect(() => {
    if (staysOpen && !isExpanded) change(true);
  });
  return { isExpanded, change };
}

// Parts of the panel and no components: some pages have a dozen panels.
function drawIcon({ expandedIcon, collapsedIcon }: Props) {
  if (!expandedIcon || !collapsedIcon) {
    return <AppSvgIcon name="chevron_left" color="currentColor" className={styles.arrow} />;
  }
  return (
    <span className={styles.icons}>
      <span>{collapsedIcon}</span>
      <span>{expandedIcon}</span>
    </span>
  );
}

const drawLine = (color: string | undefined, className = "") => (
  <hr className={`${styles.line} ${className}`} style={{ borderColor: color && cssColor(color) }} />
);

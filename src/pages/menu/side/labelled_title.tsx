import type { CSSProperties, ReactElement } from "react";
import { TagChip } from "#/design/base/panels/tag_chip";
import styles from "./labelled_title.module.css";

interface Props {
  title: string;
  look: CSSProperties;
  labels: readonly string[];
}

/**
 * A title with small labels beside it, or below where there is no room. This is no component, since a long menu has so many.
 */
export function drawLabelledTitle({ title, look, labels }: Props): ReactElement {
  return (
    <span className={styles.line}>
      <span style={look}>{title}</span>
      {labels.map((label) => (
        <TagChip
          key={label}
          text={label}
          backgroundColor="secondary2.exlight"
          textStyle={{ type: "tag", color: "secondary2.dark" }}
        />
      ))}
    </span>
  );
}

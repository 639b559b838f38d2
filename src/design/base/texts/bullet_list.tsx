import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./bullet_list.module.css";

interface Props {
  title: string;
  /** The points, as a rule texts or `LinkedText`s. */
  lines: readonly ReactNode[];
  bulletStyle?: TextLook;
}

/** A title with its points below. */
export const BulletList = observer(function BulletList({ title, lines, bulletStyle }: Props) {
  return (
    <div className={styles.box}>
      {title}
      <ul className={styles.list}>
        {lines.map((line, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place
          <li key={place} className={styles.line}>
            <span className={styles.bullet} style={bulletStyle && textLook(bulletStyle)} aria-hidden>
              •
            </span>
            <div>{line}</div>
          </li>
        ))}
      </ul>
    </div>
  );
});

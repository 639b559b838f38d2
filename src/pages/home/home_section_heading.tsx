import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import styles from "./home_section_heading.module.css";

interface Props {
  text: string;
  /** What stands at the end of the line, such as the way to all offers. */
  children?: ReactNode;
}

/** The line above a section of the home page. */
export const HomeSectionHeading = observer(function HomeSectionHeading({ text, children }: Props) {
  return (
    <div className={styles.line}>
      <h2 className={styles.text}>{text}</h2>
      {children}
    </div>
  );
});

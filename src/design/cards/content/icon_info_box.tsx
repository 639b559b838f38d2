import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import styles from "./icon_info_box.module.css";

interface Props {
  icon: ReactNode;
  text: string;
  backgroundColour: string;
}

export const IconInfoBox = observer(function IconInfoBox({ icon, text, backgroundColour }: Props) {
  return (
    <div className={styles.box} style={{ backgroundColor: cssColor(backgroundColour) }}>
      <span className={styles.icon}>{icon}</span>
      <span className={styles.text}>{text}</span>
    </div>
  );
});

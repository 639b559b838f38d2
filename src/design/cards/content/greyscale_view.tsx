import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import styles from "./greyscale_view.module.css";

/** Takes the colours out of what it holds. Switching them off and on keeps the state of everything inside. */
export const GreyscaleView = observer(function GreyscaleView(view: {
  greyscale: boolean;
  children: ReactNode;
}) {
  return (
    <div className={styles.view} data-greyscale={view.greyscale}>
      {view.children}
    </div>
  );
});

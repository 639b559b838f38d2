import { observer } from "mobx-react-lite";
import type { ReactElement, ReactNode } from "react";
import styles from "./greyscale_view.module.css";

interface Props {
  greyscale: boolean;
  children: ReactNode;
}

/** Draws a `GreyscaleView` for cards of long lists, which call it as a function: a component costs a slow phone more. */
export const greyscaleView = ({ greyscale, children }: Props): ReactElement => (
  <div className={styles.view} data-greyscale={greyscale}>
    {children}
  </div>
);

/** A view that can take the colours out of its content. Switching them off and on keeps the state of everything inside. */
export const GreyscaleView = observer(greyscaleView);

import { observer } from "mobx-react-lite";
import type { ReactElement, ReactNode } from "react";
import styles from "./greyscale_view.module.css";

interface Props {
  greyscale: boolean;
  children: ReactNode;
}

/** For cards of long lists, which call it as a function: a component costs a slow phone more. */
export const greyscaleView = ({ greyscale, children }: Props): ReactElement => (
  <div className={styles.view} data-greyscale={greyscale}>
    {children}
  </div>
);

/** Takes the colours out of what it holds. Switching them off and on keeps the state of everything inside. */
export const GreyscaleView = observer(greyscaleView);

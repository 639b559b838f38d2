import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import styles from "./form_buttons.module.css";

/** The buttons below a form, side by side where there is room. While busy they give way to the loading animation. */
export const FormButtons = observer(function FormButtons(bar: { isBusy?: boolean; children: ReactNode }) {
  return (
    <BusyBox isBusy={bar.isBusy ?? false}>
      <div className={styles.buttons}>{bar.children}</div>
    </BusyBox>
  );
});

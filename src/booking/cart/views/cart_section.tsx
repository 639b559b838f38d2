import { observer } from "mobx-react-lite";
import { type ReactNode, useId } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { translate } from "#/toolkit/translations";
import styles from "./cart_section.module.css";

interface Props {
  title: string;
  /** Opens the way to change this part. Without it, people can't. */
  onEdit?: (() => unknown) | undefined;
  children: ReactNode;
}

/** A part of the cart, with its title and the way to change it. */
export const CartSection = observer(function CartSection({ title, onEdit, children }: Props) {
  const name = useId();
  return (
    <section className={styles.section} aria-labelledby={name}>
      <div className={styles.header}>
        <h2 id={name}>{title}</h2>
        {onEdit && (
          <TapArea label={`${translate("booking_edit")} ${title}`} onTap={onEdit}>
            {translate("booking_edit")}
          </TapArea>
        )}
      </div>
      {children}
    </section>
  );
});

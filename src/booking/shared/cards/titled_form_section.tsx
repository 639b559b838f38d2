import { observer } from "mobx-react-lite";
import { type ReactNode, useId } from "react";
import styles from "./titled_form_section.module.css";

interface Props {
  title: string;
  description?: string;
  children: ReactNode;
}

/** A part of a booking page that people fill in, under its title. */
export const TitledFormSection = observer(function TitledFormSection(section: Props) {
  const title = useId();
  return (
    <section className={styles.section} aria-labelledby={title}>
      <h2 id={title}>{section.title}</h2>
      {section.description && <p>{section.description}</p>}
      {section.children}
    </section>
  );
});

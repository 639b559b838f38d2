import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import styles from "./rulesets.module.css";

export const SectionCard = observer(function SectionCard(card: { title: string; children?: ReactNode }) {
  return (
    <section className={styles.section}>
      <h4>{card.title}</h4>
      <div>{card.children}</div>
    </section>
  );
});

/** A condition or an action, each with its own colour. */
export const Step = observer(function Step(step: {
  title: string;
  kind: "condition" | "action";
  children?: ReactNode;
}) {
  return (
    <section className={styles.step} data-kind={step.kind}>
      <h5>{step.title}</h5>
      {step.children}
    </section>
  );
});

import { observer } from "mobx-react-lite";
import type { ExecutedRuleset, RuleAction } from "#/booking/model/debug_info";
import styles from "./rulesets.module.css";
import { SectionCard } from "./section_card";

type ExecutedRule = NonNullable<ExecutedRuleset["executedRules"]>[number];

/** The things that a rule has changed and brought about. Nothing when it hasn't run. */
export const ExecutedRuleView = observer(function ExecutedRuleView(view: {
  name: string | undefined;
  rule: ExecutedRule | undefined;
}) {
  const { variables = [], actions = [] } = view.rule ?? {};
  return (
    <section className={styles.rule}>
      <p>{view.name}</p>
      <SectionCard title="Executed Rules">
        {variables.map(({ property, value }) => (
          <p key={property}>
            • {property}: Undefined → {value?.current}
          </p>
        ))}
      </SectionCard>
      <SectionCard title="Output Actions">
        {actions.flatMap(linesOf).map(([heading, line], place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same action can come twice
          <div key={place} className={styles.output}>
            <b>{heading}</b>
            <p>• {line}</p>
          </div>
        ))}
      </SectionCard>
    </section>
  );
});

type Line = readonly [heading: string, line: string];

function linesOf(action: RuleAction): Line[] {
  const { actionType = "", components = [], placeholders = [], replacements = [], variables = [] } = action;
  const line = (from = "", sign: "=" | "→", to = ""): Line => [actionType, `${from} ${sign} ${to}`];
  return [
    ...components.flatMap(({ component = "", properties = [] }) =>
      properties.map(
        ({ property = "", value = "" }): Line => [`${actionType} ${component}`, `${property} = ${value}`],
      ),
    ),
    ...placeholders.map(({ position, contents }) => line(position, "→", contents)),
    ...replacements.map((replacement) => line(replacement.replace, "→", replacement.with)),
    ...variables.map(({ variable, value }) => line(variable, "=", value)),
  ];
}

import { observer } from "mobx-react-lite";
import { useState } from "react";
import type { ExecutedRuleset } from "#/booking/model/debug_info";
import type { Ruleset } from "#/booking/model/ruleset_dictionary";
import { ExecutedRuleView } from "./executed_rule_view";
import { type Operators, RuleStepView } from "./rule_step_view";
import styles from "./rulesets.module.css";
import { SectionCard } from "./section_card";
import { WideContent } from "./wide_content";

interface Props {
  executed: ExecutedRuleset;
  /** The ruleset in the dictionary. Nothing when it isn't there. */
  definition: Ruleset | undefined;
  operators: Operators;
}

/** The name of a ruleset. One that the dictionary doesn't know has nothing but its id. */
export const titleOf = ({ rulesetId = "" }: ExecutedRuleset, definition: Ruleset | undefined): string =>
  definition?.name || rulesetId;

/** One set of rules that has run. What it holds is drawn once it is opened. */
export const RulesetHistoryCard = observer(function RulesetHistoryCard(card: Props) {
  const { executed, definition } = card;
  const [isExpanded, setExpanded] = useState(false);
  return (
    <article className={styles.history}>
      <button type="button" aria-expanded={isExpanded} onClick={() => setExpanded(!isExpanded)}>
        <b>{titleOf(executed, definition)}</b>
        {executed.isApplied && <span className={styles.chip}>APPLIED</span>}
      </button>
      {isExpanded && definition && <RulesetDetailView {...card} definition={definition} />}
    </article>
  );
});

const RulesetDetailView = observer(function RulesetDetailView(
  details: Props & { readonly definition: Ruleset },
) {
  const { executed, definition, operators } = details;
  const rules = Object.entries(definition.rules ?? {});
  return (
    <WideContent>
      <SectionCard title="Rules Overview">
        {rules.map(([id, { name, overview = [] }]) => (
          <section key={id} className={styles.rule}>
            <p>• {name}</p>
            {overview.map((step, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: steps have nothing but their place
              <RuleStepView key={place} step={step} operators={operators} />
            ))}
          </section>
        ))}
      </SectionCard>
      <SectionCard title="Output Actions">
        {rules.map(([id, { name }]) => (
          <ExecutedRuleView
            key={id}
            name={name}
            rule={executed.executedRules?.find(({ ruleId }) => ruleId === id)}
          />
        ))}
      </SectionCard>
    </WideContent>
  );
});

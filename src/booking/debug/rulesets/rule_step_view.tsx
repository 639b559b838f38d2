import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import type { RuleAction } from "#/booking/model/debug_info";
import type { RulesetCondition, RulesetOperand, RulesetRule } from "#/booking/model/ruleset_dictionary";
import styles from "./rulesets.module.css";
import { Step } from "./section_card";

/** The signs that stand for operators, by the operators' names. */
export type Operators = Readonly<Record<string, string>> | undefined;

/** A step of a rule: a condition with its branches, or actions. */
export const RuleStepView = observer(function RuleStepView(view: {
  step: RulesetRule;
  operators: Operators;
}) {
  const { step, operators } = view;
  if (step.type === "action")
    return step.actions?.map((action, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: actions have nothing but their place
      <ActionBlock key={place} action={action} />
    ));
  if (step.type !== "condition") return null;
  const { conditions = [], success, failed } = step;
  return (
    <>
      <Step title="CONDITION" kind="condition">
        <ConditionTree conditions={conditions} depth={0} operators={operators} />
      </Step>
      {(success || failed) && (
        <>
          <RuleBranchSection label="IF YES" steps={success} operators={operators} isOpenAtFirst />
          <RuleBranchSection label="IF NO" steps={failed} operators={operators} />
        </>
      )}
    </>
  );
});

const RuleBranchSection = observer(function RuleBranchSection(branch: {
  label: string;
  steps: readonly RulesetRule[] | undefined;
  operators: Operators;
  isOpenAtFirst?: boolean;
}) {
  const { label, steps, operators, isOpenAtFirst = false } = branch;
  const [isExpanded, setExpanded] = useState(isOpenAtFirst);
  return (
    <div className={styles.branch}>
      <button type="button" aria-expanded={isExpanded} onClick={() => setExpanded(!isExpanded)}>
        <span aria-hidden>{isExpanded ? "-" : "+"}</span> {label}
      </button>
      {isExpanded && !steps && <p className={styles.nothing}>NO ACTION</p>}
      {isExpanded &&
        steps?.map((step, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: steps have nothing but their place
          <RuleStepView key={place} step={step} operators={operators} />
        ))}
    </div>
  );
});

interface TreeProps {
  conditions: readonly RulesetCondition[];
  /** How deep the group lies in others. Their grounds alternate. */
  depth: number;
  operators: Operators;
}

const ConditionTree = observer(function ConditionTree({ conditions, depth, operators }: TreeProps) {
  return conditions.map(({ conditionType, conditionOperator, operand, conditions: members = [] }, place) => {
    const isSingle = conditionType === "single";
    if (!isSingle && conditionType !== "group") return null;
    const hasLine = isSingle && conditions[place + 1]?.conditionType === "single";
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: conditions have nothing but their place
      <div key={place} className={styles.condition} data-line={hasLine}>
        <span>{conditionOperator}</span>
        {isSingle ? (
          <OperandRow operand={operand} operators={operators} />
        ) : (
          <div className={styles.group} data-is-odd={depth % 2 === 1}>
            <ConditionTree conditions={members} depth={depth + 1} operators={operators} />
          </div>
        )}
      </div>
    );
  });
});

const OperandRow = observer(function OperandRow(row: {
  operand: RulesetOperand | undefined;
  operators: Operators;
}) {
  const { lhs, rhs, operator = "" } = row.operand ?? {};
  return (
    <div className={styles.operand}>
      <span>
        <i>{lhs?.tag}</i> {lhs?.value}
      </span>
      <span>{row.operators?.[operator]}</span>
      <span>
        <i>{rhs?.tag}</i> {rhs?.value}
      </span>
    </div>
  );
});

const ActionBlock = observer(function ActionBlock({ action }: { action: RuleAction }) {
  const { actionType = "", components = [], placeholders = [], replacements = [], variables = [] } = action;
  const rows: Cell[][] = [
    ...components.flatMap(({ component, properties = [] }) => [
      [["Components Configuration", component] as const],
      ...properties.map(({ property, value }): Cell[] => [
        ["Property", property],
        ["Value", value],
      ]),
    ]),
    ...placeholders.map(({ position, contents }): Cell[] => [
      ["Position", position],
      ["Contents", contents],
    ]),
    ...replacements.map((replacement): Cell[] => [
      ["Replace", replacement.replace],
      ["With", replacement.with],
    ]),
    ...variables.map(({ variable, value }): Cell[] => [
      ["Variable", variable],
      ["Value", value],
    ]),
  ];
  return (
    <Step title={`ACTION: ${actionType}`} kind="action">
      {rows.map(
        (cells, place): ReactNode => (
          // biome-ignore lint/suspicious/noArrayIndexKey: rows have nothing but their place
          <div key={place} className={styles.cells}>
            {cells.map(([label, value]) => (
              <p key={label}>
                {label}: {value}
              </p>
            ))}
          </div>
        ),
      )}
    </Step>
  );
});

type Cell = readonly [label: string, value: string | undefined];

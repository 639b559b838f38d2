import { observable } from "mobx";

const MOST = 10;

export interface RecordedAction {
  readonly timestamp: string;
  readonly [key: string]: string;
}

/** The last actions of this run, for developers: up to ten of each of the last ten names. */
export const actionHistory = observable.map<string, readonly RecordedAction[]>({}, { deep: false });

export function recordAction(action: string, context: Readonly<Record<string, string>>): void {
  const [oldest] = actionHistory.keys();
  if (actionHistory.size >= MOST && oldest && !actionHistory.has(action)) actionHistory.delete(oldest);
  const record = { timestamp: new Date().toISOString(), ...context };
  actionHistory.set(action, [...(actionHistory.get(action) ?? []), record].slice(-MOST));
}

type Action = (...args: readonly never[]) => unknown;

const actions = new Map<string, Action>();

/** Lets any feature have something done that belongs to another one. The first one registered under a tag stays. */
export function registerAction(tag: string, action: Action): void {
  if (!actions.has(tag)) actions.set(tag, action);
}

/** Does nothing as long as nobody has registered the action. */
export async function callAction(tag: string, ...args: readonly unknown[]): Promise<unknown> {
  return actions.get(tag)?.(...(args as readonly never[]));
}

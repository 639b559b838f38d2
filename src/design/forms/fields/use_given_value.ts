import { useState } from "react";

/** The value that people have set, until the owner gives another one than before. */
export function useGivenValue<Value>(given: Value): [Value, (value: Value) => void] {
  const [state, setState] = useState({ given, value: given });
  if (state.given !== given) setState({ given, value: given });
  return [state.value, (value) => setState((before) => ({ ...before, value }))];
}

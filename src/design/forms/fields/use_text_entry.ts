import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { InputFilter } from "./input_filters";

export type TextInput = HTMLInputElement | HTMLTextAreaElement;

interface Options {
  /** What the owner holds. */
  readonly value: string;
  readonly filter: InputFilter;
  /** In ms, from the last key until the owner hears of it. */
  readonly delay?: number;
  readonly onChanged?: (text: string) => void;
}

interface TextEntry {
  readonly input: RefObject<TextInput | null>;
  /** What stands in the field at this moment. */
  readonly text: string;
  /** Hands over at once what the owner hasn't heard of yet, and answers it. */
  readonly settle: () => string;
  readonly clear: () => void;
  readonly onInput: () => void;
  readonly onCompositionStart: () => void;
  readonly onCompositionEnd: () => void;
}

/**
 * A text field that phone keyboards can write in. They compose even plain words letter by letter, and a text that is
 * set from outside meanwhile would end that. So the browser keeps the text, and the owner hears of whole words.
 */
export function useTextEntry({ value, filter, delay, onChanged }: Options): TextEntry {
  const input = useRef<TextInput>(null);
  const [text, setText] = useState(value);
  const own = useRef({ reported: value, composing: false, timer: 0, onChanged }).current;

  useLayoutEffect(() => {
    own.onChanged = onChanged;
    // The owner has another text than it was told: a new one, or it refused the last.
    if (own.composing || value === own.reported) return;
    clearTimeout(own.timer);
    own.reported = value;
    if (input.current) input.current.value = value;
    setText(value);
  });

  useEffect(() => () => clearTimeout(own.timer), [own]);

  const read = () => {
    const element = input.current;
    if (!element) return own.reported;
    const typed = filter(element.value);
    if (!own.composing && typed !== element.value) rewrite(element, filter);
    setText(typed);
    return typed;
  };

  const report = (typed: string) => {
    clearTimeout(own.timer);
    if (typed === own.reported) return;
    own.reported = typed;
    own.onChanged?.(typed);
  };

  const settle = () => {
    const typed = read();
    report(typed);
    return typed;
  };

  const follow = () => {
    const typed = read();
    clearTimeout(own.timer);
    if (delay) own.timer = window.setTimeout(() => report(typed), delay);
    else if (!own.composing) report(typed);
  };

  return {
    input,
    text,
    settle,
    clear: () => {
      if (input.current) input.current.value = "";
      settle();
      input.current?.focus();
    },
    onInput: follow,
    onCompositionStart: () => {
      own.composing = true;
    },
    // No input event follows.
    onCompositionEnd: () => {
      own.composing = false;
      follow();
    },
  };
}

/** Leaves the caret behind the same letter. */
function rewrite(element: TextInput, filter: InputFilter): void {
  const before = element.value.slice(0, element.selectionEnd ?? undefined);
  element.value = filter(element.value);
  const caret = Math.min(filter(before).length, element.value.length);
  // A field of another type, such as "email", has no caret that can be set.
  if (element.selectionEnd !== null) element.setSelectionRange(caret, caret);
}

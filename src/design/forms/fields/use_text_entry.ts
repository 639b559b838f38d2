import { createRef, useEffect, useLayoutEffect, useState } from "react";
import type { InputFilter } from "./input_filters";

export type TextInput = HTMLInputElement | HTMLTextAreaElement;

interface Options {
  /** What the owner holds. */
  readonly value: string;
  readonly filter: InputFilter;
  /** How long it takes from the last key until the owner hears of it, in milliseconds. */
  readonly delay?: number;
  /** Whether the owner also hears of a word while the keyboard composes it, letter by letter. */
  readonly hearsLetters?: boolean;
  readonly onChanged?: (text: string) => void;
}

/**
 * A text field that phone keyboards can write in. They compose even plain words letter by letter, and a text that is
 * set from outside meanwhile would end that. So the browser keeps the text, and the owner hears of whole words.
 */
export function useTextEntry(options: Options): { readonly text: string; readonly entry: TextEntry } {
  const [text, setText] = useState(options.value);
  const [entry] = useState(() => new TextEntry(options, setText));
  useLayoutEffect(() => entry.take(options));
  useEffect(() => entry.stopWaiting, [entry]);
  return { text, entry };
}

class TextEntry {
  readonly input = createRef<TextInput>();
  readonly #show: (text: string) => void;
  #options: Options;
  /** What the owner was told last. */
  #reported: string;
  #isComposing = false;
  #timer = 0;

  constructor(options: Options, show: (text: string) => void) {
    this.#options = options;
    this.#reported = options.value;
    this.#show = show;
  }

  take(options: Options): void {
    this.#options = options;
    const { value } = options;
    // The owner has another text than it was told: a new one, or it refused the last.
    if (this.#isComposing || value === this.#reported) return;
    this.stopWaiting();
    this.#reported = value;
    if (this.input.current) this.input.current.value = value;
    this.#show(value);
  }

  /** Hands the owner at once what it hasn't heard of yet, and answers the whole text. */
  readonly settle = (): string => {
    const typed = this.#read();
    this.#report(typed);
    return typed;
  };

  readonly clear = (): void => {
    if (this.input.current) this.input.current.value = "";
    this.settle();
    this.input.current?.focus();
  };

  readonly onInput = (): void => {
    const typed = this.#read();
    const { delay, hearsLetters } = this.#options;
    this.stopWaiting();
    if (delay) this.#timer = window.setTimeout(() => this.#report(typed), delay);
    else if (!this.#isComposing || hearsLetters) this.#report(typed);
  };

  readonly onCompositionStart = (): void => {
    this.#isComposing = true;
  };

  /** Takes a composed word as typed: no input event follows. */
  readonly onCompositionEnd = (): void => {
    this.#isComposing = false;
    this.onInput();
  };

  readonly stopWaiting = (): void => clearTimeout(this.#timer);

  /** What stands in the field at this moment. */
  #read(): string {
    const element = this.input.current;
    if (!element) return this.#reported;
    // What the owner gave may hold what nobody could type. It stays, with its error, until people change it.
    const filter: InputFilter = (text) => (text === this.#reported ? text : this.#options.filter(text));
    const typed = filter(element.value);
    if (!this.#isComposing && typed !== element.value) rewrite(element, filter);
    this.#show(typed);
    return typed;
  }

  #report(typed: string): void {
    this.stopWaiting();
    if (typed === this.#reported) return;
    this.#reported = typed;
    this.#options.onChanged?.(typed);
  }
}

/** Filters the text of a field, and leaves the caret behind the same letter. */
function rewrite(element: TextInput, filter: InputFilter): void {
  const before = element.value.slice(0, element.selectionEnd ?? undefined);
  element.value = filter(element.value);
  const caret = Math.min(filter(before).length, element.value.length);
  // A field of another type, such as "email", has no caret that can be set.
  if (element.selectionEnd !== null) element.setSelectionRange(caret, caret);
}

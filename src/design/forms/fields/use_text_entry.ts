import { createRef, type Dispatch, type SetStateAction, useEffect, useLayoutEffect, useState } from "react";
import type { InputFilter } from "./input_filters";
import { type Loss, type TypedText, takeTyped } from "./typed_text";

export type TextInput = HTMLInputElement | HTMLTextAreaElement;

interface Options {
  /** What the owner holds. */
  readonly value: string;
  readonly filters: readonly InputFilter[];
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
export function useTextEntry(options: Options): Shown & { readonly entry: TextEntry } {
  const [shown, show] = useState<Shown>({ text: options.value });
  const [entry] = useState(() => new TextEntry(options, show));
  useLayoutEffect(() => entry.take(options));
  useEffect(() => entry.stopWaiting, [entry]);
  return { ...shown, entry };
}

interface Shown {
  readonly text: string;
  /** What has been left out of the text since people came to the field. */
  readonly loss?: Loss | undefined;
}

class TextEntry {
  readonly input = createRef<TextInput>();
  readonly #show: Dispatch<SetStateAction<Shown>>;
  #options: Options;
  /** What the owner was told last. */
  #reported: string;
  /** What stood in the field before people changed it. */
  #before: string;
  #isComposing = false;
  #timer = 0;

  constructor(options: Options, show: Dispatch<SetStateAction<Shown>>) {
    this.#options = options;
    this.#reported = options.value;
    this.#before = options.value;
    this.#show = show;
  }

  take(options: Options): void {
    this.#options = options;
    const { value } = options;
    // The owner has another text than it was told: a new one, or it refused the last.
    if (this.#isComposing || value === this.#reported) return;
    this.stopWaiting();
    this.#reported = value;
    this.#before = value;
    if (this.input.current) rewrite(this.input.current, value);
    // It may only have put into form what people are typing.
    const isTyped = this.input.current === document.activeElement;
    this.#show(({ loss }) => ({ text: value, loss: isTyped ? loss : undefined }));
  }

  /** Forgets what was left out: people have read it by now. */
  readonly forgetLoss = (): void => this.#show((before) => (before.loss ? { text: before.text } : before));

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
    const { value, selectionEnd } = element;
    // What the owner gave may hold what nobody could type. It stays, with its error, until people change it.
    const { text, caret, loss }: TypedText =
      value === this.#reported
        ? { text: value, caret: value.length }
        : takeTyped(value, selectionEnd ?? value.length, this.#before, this.#options.filters);
    if (!this.#isComposing) {
      if (text !== value) rewrite(element, text, caret);
      this.#before = text;
    }
    this.#show((before) => {
      const isEmptied = text === "" && before.text !== "";
      const known = loss ?? (isEmptied ? undefined : before.loss);
      return text === before.text && known === before.loss ? before : { text, loss: known };
    });
    return text;
  }

  #report(typed: string): void {
    this.stopWaiting();
    if (typed === this.#reported) return;
    this.#reported = typed;
    this.#options.onChanged?.(typed);
  }
}

/** Sets the text of a field. Without another place for it, the caret stays before the same letters: people may be typing there. */
function rewrite(element: TextInput, text: string, caret?: number): void {
  // A field of another type, such as "email", has no caret that can be set.
  const { value, selectionEnd } = element;
  element.value = text;
  if (selectionEnd === null) return;
  const place = caret ?? Math.max(0, text.length - (value.length - selectionEnd));
  element.setSelectionRange(place, place);
}

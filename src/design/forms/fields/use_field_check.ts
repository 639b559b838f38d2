import { type RefObject, useEffect, useRef, useState } from "react";
import { useForm } from "#/design/forms/app_form";
import type { FormKey } from "#/design/forms/form_key";
import { TYPED_INTO } from "#/toolkit/reacting_controls";
import { type FieldRules, findFieldError } from "./field_rules";

/**
 * When a field is checked without being asked by its form. One with a text in it always is, as soon as nobody types there. "On user
 * interaction", people also read what is wrong when they pause, or have emptied the field; "always", an untouched one says what it lacks.
 */
export type AutoValidateMode = "disabled" | "always" | "on user interaction";

/**
 * How long a pause in typing is until the text is checked, in milliseconds. Who hasn't touched a key for so long has stopped
 * typing.
 */
const PAUSE = 1000;

interface Options extends FieldRules {
  readonly root: RefObject<HTMLElement | null>;
  readonly isChecked: boolean;
  /** Answers the text of the field, with what was typed last. */
  readonly settle: () => string;
  readonly focus: () => void;
  readonly text: string;
  readonly autoValidateMode?: AutoValidateMode;
  readonly markAsError?: boolean;
  readonly onSaved?: (text: string) => void;
}

interface Shown {
  readonly error?: string;
  readonly looksWrong: boolean;
  /** Whether the error comes while people are in the field: nothing else would tell them. */
  readonly isAlert?: boolean;
}

interface FieldCheck extends Shown {
  readonly form: FormKey | undefined;
  /** Gives the field its usual frame again. Its error stays. */
  readonly calmDown: () => void;
  /** Says what has waited until people leave the field. */
  readonly leave: () => void;
}

/** A field's part in its form, and the error it shows. */
export function useFieldCheck(field: Options): FieldCheck {
  const { root, isChecked, settle, text, autoValidateMode = "disabled", markAsError = false } = field;
  const [shown, setShown] = useState<Shown>({ looksWrong: false });

  const check = (checked: string, isAlert = root.current?.contains(document.activeElement)): boolean => {
    if (!isChecked) return true;
    const error = findFieldError(checked, field);
    const keepsFrame = field.deferValidation && field.externalError;
    setShown((before) => ({
      error,
      looksWrong: keepsFrame ? before.looksWrong : error !== undefined,
      isAlert,
    }));
    return field.deferValidation || error === undefined;
  };

  const seen = useRef({ text: "", hasChanged: false, isNew: true });
  const waiting = useRef<() => void>(undefined);
  // Fields judge each other, so another one may have changed what is wrong with this one.
  const message = isChecked ? findFieldError(text, field) : undefined;

  const form = useForm({
    label: field.hint ?? "",
    isEmpty: text === "",
    // While people write, what they have isn't wrong yet.
    isWrong: message !== undefined && !field.deferValidation && (text === "" || shown.error !== undefined),
    element: () => root.current,
    check: () => check(settle()),
    focus: () => {
      field.focus();
      // The focus takes the red frame away, so it comes back here.
      setShown((before) => ({ ...before, looksWrong: before.error !== undefined }));
    },
    save: () => field.onSaved?.(settle()),
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new text or message is the only reason
  useEffect(() => {
    const { isNew } = seen.current;
    const hasChanged = seen.current.hasChanged || text !== seen.current.text;
    seen.current = { text, hasChanged, isNew: false };
    const isTyped = !isNew && root.current?.querySelector(`:focus:is(${TYPED_INTO})`);
    // Whoever has filled in the field, a profile, a scan or people themselves: they read what is wrong with it before they go on.
    const isFilled = text !== "" && !isTyped;
    // An error that people see goes as soon as it is mended.
    const isFollowed = shown.error || isFilled || (hasChanged && autoValidateMode === "on user interaction");
    if (autoValidateMode !== "always" && !isFollowed) return;
    if (message === undefined && shown.error === undefined) return;
    // Nobody has to read what is still missing while they write it.
    if (message === undefined || shown.error || !isTyped) {
      check(text);
      return;
    }
    const timer = setTimeout(() => check(text), PAUSE);
    waiting.current = () => check(text, true);
    return () => {
      clearTimeout(timer);
      waiting.current = undefined;
    };
  }, [text, message]);

  useEffect(() => {
    if (markAsError) setShown({ error: "", looksWrong: true });
  }, [markAsError]);

  const calmDown = () =>
    setShown((before) => (before.looksWrong ? { ...before, looksWrong: false } : before));
  return {
    ...shown,
    looksWrong: markAsError || shown.looksWrong,
    form,
    calmDown,
    leave: () => {
      if (text !== "" && message !== undefined) check(text, true);
      else waiting.current?.();
      calmDown();
    },
  };
}

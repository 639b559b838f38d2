import { observer } from "mobx-react-lite";
import {
  type FocusEvent,
  type InputHTMLAttributes,
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  useId,
  useLayoutEffect,
  useRef,
} from "react";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { TextLook } from "#/design/base/tokens/text_look";
import { useEntered } from "#/design/forms/unsaved";
import { translate } from "#/toolkit/translations";
import { characters } from "./characters";
import { FieldBox, type FieldLook } from "./field_box";
import "./field_in_sight";
import { FieldNotes } from "./field_notes";
import type { FieldRules } from "./field_rules";
import { FieldSuffix } from "./field_suffix";
import styles from "./form_text_field.module.css";
import { allowFilter, type InputFilter, inCapitals, lengthFilter } from "./input_filters";
import { type AutoValidateMode, useFieldCheck } from "./use_field_check";
import { useTextEntry } from "./use_text_entry";

/** How a text field looks. Colours are token names. */
export interface TextFieldLook extends FieldLook {
  errorBorderColor?: string;
  errorStyle?: TextLook;
  counterStyle?: TextLook;
}

/** What the phone's keyboard and its filling in of forms want to know. */
type KeyboardHints = Pick<
  InputHTMLAttributes<HTMLInputElement>,
  "autoComplete" | "inputMode" | "enterKeyHint" | "name"
>;

export interface FormTextFieldProps extends TextFieldLook, FieldRules, KeyboardHints {
  value: string;
  /** Hears of whole words: nothing while the keyboard composes one, except with `debounceChanges` and `hearsLetters`. */
  onChanged?: (text: string) => void;
  hint: string;
  /** Whether the hint stays as a label. Otherwise, as in search mode, it vanishes with the first letter. */
  hintAsLabel?: boolean;
  prefixIcon?: ReactNode;
  /**
   * The icon at the end, which is only there while the field is empty. In search mode it is the button that clears the field.
   */
  suffixIcon?: ReactNode;
  alwaysShowSuffix?: boolean;
  /** What stands at the end of the box, in place of a suffix. */
  trailing?: ReactNode;
  /** The characters that are let through, as a regular expression: "[a-zA-Z ]". */
  inputPattern?: string;
  maxLength?: number;
  /** The filters for what is typed, in place of `inputPattern` and `maxLength`. */
  inputFilters?: readonly InputFilter[];
  showCounter?: boolean;
  /**
   * Whether the keyboard writes capitals. A code, such as a booking reference, has them from every keyboard; a name, with `inputFilters`
   * of its own, stays as people write it.
   */
  upperCase?: boolean;
  obscureText?: boolean;
  enabled?: boolean;
  readOnly?: boolean;
  autofocus?: boolean;
  /** Whether the text may take several lines. With an `enterKeyHint`, they are one for its owner, and that key leads on. */
  multiline?: boolean;
  searchMode?: boolean;
  validate?: boolean;
  /** Whether the field looks wrong, without a message. */
  markAsError?: boolean;
  autoValidateMode?: AutoValidateMode;
  /** Whether the owner follows each letter, as for the button that a valid form unlocks. On in search mode. */
  hearsLetters?: boolean;
  /** Whether `onChanged` comes only 500 ms after the last key. */
  debounceChanges?: boolean;
  /** Hears when people leave the field, after its last change. */
  onLeft?: (text: string) => unknown;
  /** Answers the keyboard's action key. */
  onSubmitted?: (text: string) => void;
  /** Answers a tap. With `readOnly`, it opens the picker that fills the field. */
  onTap?: () => unknown;
  onSaved?: (text: string) => void;
}

/** A field to type in, with its label, its error and its counter. */
export const FormTextField = observer(function FormTextField(field: FormTextFieldProps) {
  const { hint, maxLength, searchMode = false, hintAsLabel = !searchMode, multiline = false } = field;
  const { readOnly = false, enabled = true, enterKeyHint = searchMode ? "search" : undefined } = field;
  const id = useId();
  const root = useRef<HTMLDivElement>(null);
  const { text, loss, entry } = useTextEntry({
    value: field.value,
    filters: field.inputFilters ?? [
      allowFilter(field.inputPattern),
      lengthFilter(maxLength ?? Number.POSITIVE_INFINITY),
      ...(field.upperCase ? [inCapitals] : []),
    ],
    delay: field.debounceChanges ? 500 : 0,
    hearsLetters: field.hearsLetters ?? searchMode,
    onChanged: field.onChanged,
  });
  const { input } = entry;
  const entered = useEntered(() => text, { isSearch: searchMode });
  const check = useFieldCheck({
    ...field,
    root,
    text,
    isChecked: (field.validate ?? true) && !searchMode,
    settle: entry.settle,
    focus: () => input.current?.focus({ preventScroll: true }),
  });
  const { autofocus } = field;
  useLayoutEffect(() => {
    if (!autofocus) return;
    input.current?.focus({ preventScroll: true });
    // What people type takes the place of what is there.
    input.current?.select();
  }, [input, autofocus]);
  const pick = () => {
    entered.begin();
    return field.onTap?.();
  };
  const tap = usePress(enabled && field.onTap ? pick : undefined);
  const opensPicker = readOnly && field.onTap !== undefined;

  const pressKey = (event: KeyboardEvent) => {
    if (event.nativeEvent.isComposing) return;
    if (opensPicker && ["Enter", " ", "ArrowDown"].includes(event.key)) {
      event.preventDefault();
      void tap.press();
    } else if (event.key === "Enter" && (!multiline || enterKeyHint)) {
      event.preventDefault();
      field.onSubmitted?.(entry.settle());
      const leadsOn = enterKeyHint === "next" && check.form?.focusAfter(event.currentTarget as HTMLElement);
      // The keyboard makes room when there is nothing more to type.
      if (enterKeyHint && !leadsOn) input.current?.blur();
    }
  };

  const errorColor = check.looksWrong ? (field.errorBorderColor ?? "semantic4.base") : undefined;
  const isWrong = check.error !== undefined;
  const attributes = {
    id,
    className: styles.input,
    "data-clearable": (searchMode && !field.alwaysShowSuffix) || undefined,
    defaultValue: field.value,
    name: field.name,
    autoComplete: field.autoComplete ?? (searchMode ? "off" : undefined),
    autoCapitalize: field.upperCase ? "characters" : undefined,
    inputMode: field.inputMode,
    enterKeyHint,
    disabled: !enabled,
    readOnly,
    "aria-invalid": isWrong || undefined,
    "aria-describedby": isWrong ? `${id}error` : undefined,
    ...(opensPicker && ({ role: "combobox", "aria-haspopup": "dialog", "aria-expanded": false } as const)),
    onInput: () => {
      entered.begin();
      entry.onInput();
    },
    onCompositionStart: entry.onCompositionStart,
    onCompositionEnd: entry.onCompositionEnd,
    onFocus: () => {
      check.calmDown();
      entry.forgetLoss();
    },
    onBlur: ({ relatedTarget }: FocusEvent) => {
      // On the way to the button that clears the field there's nothing to hand over.
      if (!root.current?.contains(relatedTarget as Node | null)) {
        const left = entry.settle();
        field.onLeft?.(left);
      }
      check.leave();
    },
    onClick: tap.press,
    onKeyDown: pressKey,
  };
  return (
    <div ref={root} className={styles.field} data-form-field>
      <FieldBox
        {...field}
        borderColor={errorColor ?? field.borderColor}
        focusedBorderColor={errorColor ?? field.focusedBorderColor ?? "primary1.base"}
        label={hint}
        labelFor={id}
        keepsLabel={hintAsLabel}
        isEmpty={text === ""}
        isEnabled={enabled}
        prefix={searchMode ? <AppSvgIcon name="search" color="neutral2.udark" /> : field.prefixIcon}
        suffix={
          <FieldSuffix
            isEmpty={text === ""}
            suffixIcon={field.suffixIcon}
            alwaysShowSuffix={field.alwaysShowSuffix}
            trailing={field.trailing}
            onClear={searchMode ? entry.clear : undefined}
          />
        }
      >
        {multiline ? (
          <textarea {...attributes} ref={input as Ref<HTMLTextAreaElement>} rows={3} />
        ) : (
          <>
            {opensPicker && (
              <span className={styles.chosen} aria-hidden>
                {text}
              </span>
            )}
            <input
              {...attributes}
              ref={input as Ref<HTMLInputElement>}
              type={field.obscureText ? "password" : "text"}
            />
          </>
        )}
      </FieldBox>
      {/* Only what it needs: it isn't drawn again with each letter. */}
      <FieldNotes
        errorStyle={field.errorStyle}
        counterStyle={field.counterStyle}
        errorId={`${id}error`}
        error={check.error}
        isAlert={check.isAlert}
        note={loss && translate(loss.key, { length: loss.length ?? 0 })}
        counter={field.showCounter && maxLength ? `${characters(text).length}/${maxLength}` : undefined}
      />
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { useId, useRef } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useForm } from "#/design/forms/app_form";
import type { FormKey } from "#/design/forms/form_key";
import { useEntered } from "#/design/forms/unsaved";
import { ownText } from "#/toolkit/own_text";
import styles from "./attachment_field.module.css";
import type { PickedFile } from "./file_check";

interface Props {
  label: string;
  /** The name of the chosen file. */
  fileName?: string | undefined;
  /** The words that stand there until a file is chosen. */
  hint: string;
  buttonText: string;
  /** The endings of the files that the phone offers: "pdf". */
  endings: readonly string[];
  /** Takes the chosen file. Without it the field is disabled. */
  onPicked?: ((file: PickedFile) => void) | undefined;
  /** Removes the chosen file, if it is one that nobody has to send. */
  onRemoved?: (() => void) | undefined;
  error?: string | undefined;
  /** Decides on `error` when the form is validated, and answers whether there is none. */
  check?: () => boolean;
  /** A form in place of the one around the field, for files that are checked later than what people type. */
  formKey?: FormKey;
}

/** A field of a form that takes a file from the phone. */
export const AttachmentField = observer(function AttachmentField(field: Props) {
  const { fileName, error, onPicked, onRemoved, check = () => true } = field;
  const root = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  const input = useRef<HTMLInputElement>(null);
  const errorId = useId();
  const entered = useEntered(() => fileName ?? "");
  useForm(
    {
      label: field.label,
      isEmpty: !fileName,
      // Whoever can remove a file can leave it out, too.
      isWrong: Boolean(error) || (!fileName && !onRemoved),
      element: () => root.current,
      check,
      focus: () => button.current?.focus({ preventScroll: true }),
    },
    field.formKey,
  );
  return (
    <div ref={root}>
      <div className={styles.row}>
        <button
          ref={button}
          type="button"
          className={styles.card}
          disabled={!onPicked}
          aria-describedby={error ? errorId : undefined}
          onClick={() => input.current?.click()}
        >
          <span className={styles.texts}>
            <span className={styles.label}>{field.label}</span>{" "}
            <span className={fileName ? styles.name : styles.hint}>{fileName || field.hint}</span>
          </span>{" "}
          <span className={styles.button}>{field.buttonText}</span>
        </button>
        {fileName && onRemoved && (
          <TapArea
            label={ownText`delete ${fileName}`}
            onTap={() => {
              onRemoved();
              button.current?.focus({ preventScroll: true });
            }}
          >
            <AppSvgIcon name="icon_delete" color="primary1.base" />
          </TapArea>
        )}
      </div>
      <input
        ref={input}
        type="file"
        hidden
        accept={field.endings.map((ending) => `.${ending}`).join()}
        onChange={({ target }) => {
          const file = target.files?.[0];
          // The input forgets its file, or the same one, corrected meanwhile, couldn't be chosen again.
          target.value = "";
          entered.begin();
          if (file) onPicked?.(file);
        }}
      />
      {error && (
        <p id={errorId} className={styles.error} role="alert">
          {error}
        </p>
      )}
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./field_notes.module.css";

interface Props {
  errorId: string;
  error?: string;
  /** Whether a screen reader says the error at once. */
  isAlert?: boolean;
  /** What people have to know of the text that they have typed, as long as nothing is wrong with what stands there. */
  note?: string | undefined;
  errorStyle?: TextLook;
  /** How many characters there are, and how many may be: "12/40". */
  counter?: string;
  counterStyle?: TextLook;
}

/** The line below a field. */
export const FieldNotes = observer(function FieldNotes(notes: Props) {
  const {
    errorStyle = { type: "b3bk", color: "semantic4.base" },
    counterStyle = { type: "b3bk", color: "neutral2.dark" },
  } = notes;
  return (
    <div className={styles.notes}>
      {notes.error !== undefined && (
        <p id={notes.errorId} role={notes.isAlert ? "alert" : undefined} style={textLook(errorStyle)}>
          {notes.error}
        </p>
      )}
      {notes.note && !notes.error && (
        <p role="alert" style={textLook(counterStyle)}>
          {notes.note}
        </p>
      )}
      {notes.counter && (
        <span className={styles.counter} style={textLook(counterStyle)}>
          {notes.counter}
        </span>
      )}
    </div>
  );
});

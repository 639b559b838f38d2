import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./text_run.module.css";

interface Props {
  text: string;
  style?: TextLook;
  onTap?: () => unknown;
  /** The signs right behind a link, such as a full stop. They are no part of its words. */
  end?: string;
}

/** The signs at the beginning of a text that belong to the word before: ".", or in French " ?". */
export const signsBefore = (text: string): string => /^[\u00a0\u202f]?[.,;:!?)\]»”…]+/.exec(text)?.[0] ?? "";

/** A few words within a paragraph. With `onTap` they are a link. */
export const TextRun = observer(function TextRun({ text, style, onTap, end }: Props) {
  const look = style && textLook(style);
  if (!onTap) return <span style={look}>{text}</span>;
  return (
    <TapArea onTap={onTap}>
      {/* A line may break behind a button: a full stop would stand alone on the next one. */}
      <span>
        <span className={styles.link} style={look}>
          {text}
        </span>
        {end && <span aria-hidden>{end}</span>}
      </span>
    </TapArea>
  );
});

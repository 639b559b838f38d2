import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./text_run.module.css";

interface Props {
  text: string;
  style?: TextLook;
  onTap?: () => unknown;
}

/** A few words within a paragraph. With `onTap` they are a link. */
export const TextRun = observer(function TextRun({ text, style, onTap }: Props) {
  const look = style && textLook(style);
  if (!onTap) return <span style={look}>{text}</span>;
  return (
    <TapArea onTap={onTap}>
      <span className={styles.link} style={look}>
        {text}
      </span>
    </TapArea>
  );
});

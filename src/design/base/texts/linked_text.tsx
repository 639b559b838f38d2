import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { markersOf } from "#/toolkit/translations";
import { signsBefore, TextRun } from "./text_run";
import styles from "./text_run.module.css";

/** A link or value that stands in a text where "@key" does. */
export interface LinkedTextSpan {
  key: string;
  text: string;
  style?: TextLook;
  /** Answers a tap, and makes the words a link. */
  onTap?: () => unknown;
}

interface Props {
  /** The text, as a rule a translation, with a marker where its language wants the link or value. */
  text: string;
  spans: readonly LinkedTextSpan[];
  style?: TextLook;
  textAlign?: "start" | "center" | "end";
}

/** A paragraph with links or values in it: "Read the @terms before you book". */
export const LinkedText = observer(function LinkedText({ text, spans, style, textAlign }: Props) {
  const byKey = new Map(spans.map((span) => [span.key, span]));
  const runs: ReactNode[] = [];
  let end = 0;
  for (const { index, 0: marker, 1: marked, 2: braced } of text.matchAll(markersOf([...byKey.keys()]))) {
    const span = byKey.get(marked ?? braced ?? "");
    const next = index + marker.length;
    const signs = span?.onTap ? signsBefore(text.slice(next)) : "";
    runs.push(
      text.slice(end, index),
      span && <TextRun key={index} text={span.text} style={span.style} onTap={span.onTap} end={signs} />,
    );
    end = next + signs.length;
  }
  return (
    <p className={styles.paragraph} style={{ ...(style && textLook(style)), textAlign }}>
      {runs}
      {text.slice(end)}
    </p>
  );
});

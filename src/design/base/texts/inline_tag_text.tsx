import { observer } from "mobx-react-lite";
import { Children, type ReactNode } from "react";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { signsBefore, TextRun } from "./text_run";
import styles from "./text_run.module.css";

export interface InlineTagLink {
  key: string;
  style?: TextLook;
  onTap: () => unknown;
}

interface Props {
  /** The text with its links: "You can <request a special meal#request/> free of charge." */
  text: string;
  links: readonly InlineTagLink[];
  style?: TextLook;
  /** The look of tags whose link has no style, or that have no link. */
  linkStyle?: TextLook;
  /** What stands at the end of the last line. */
  children?: ReactNode;
}

/** A paragraph whose links are written inline, as a label and the key of one of `links`. */
export const InlineTagText = observer(function InlineTagText(paragraph: Props) {
  const { text, links, style, linkStyle, children } = paragraph;
  const runs: ReactNode[] = [];
  let end = 0;
  for (const { index, 0: tag, 1: label = "", 2: key } of text.matchAll(TAGS)) {
    const link = links.find((one) => one.key === key);
    const before = text.slice(end, index);
    // Without a blank in front, a link takes in all the text since the one before: "Pour l'<assistance#help/>".
    const linked = /\S$/.test(before) ? before.trimStart() : "";
    const next = index + tag.length;
    const signs = link ? signsBefore(text.slice(next)) : "";
    runs.push(
      before.slice(0, before.length - linked.length),
      <TextRun
        key={index}
        text={linked + label}
        style={link?.style ?? linkStyle}
        onTap={link?.onTap}
        end={signs}
      />,
    );
    end = next + signs.length;
  }
  return (
    <p className={styles.paragraph} style={style && textLook(style)}>
      {runs}
      {text.slice(end)}
      {Children.map(children, (child) => (
        <span className={styles.trailing}>{child}</span>
      ))}
    </p>
  );
});

const TAGS = /<([^<>#]*)(?:#([^<>]*?))?\/>/g;

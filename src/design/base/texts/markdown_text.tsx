import MarkdownIt from "markdown-it";
import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { HtmlText, type HtmlTextProps } from "./html_text";

// Reads Markdown with HTML in it, since services mix both. What the HTML may hold is for `HtmlText` to say.
const markdown = new MarkdownIt({ html: true });

interface Props extends Omit<HtmlTextProps, "html"> {
  text: string;
}

/** A text that comes as Markdown, in the app's own type. */
export const MarkdownText = observer(function MarkdownText({ text, ...others }: Props) {
  const html = useMemo(() => markdown.render(text), [text]);
  return <HtmlText {...others} html={html} />;
});

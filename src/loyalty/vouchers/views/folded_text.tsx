import { observer } from "mobx-react-lite";
import { openLinkTarget } from "#/core/link_target";
import { HtmlText } from "#/design/base/texts/html_text";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { isHtml } from "#/loyalty/vouchers/rules/voucher_texts";
import styles from "./folded_text.module.css";

interface Props {
  title: string;
  /** The text below the title. Without one, there is nothing to open. */
  text: string | undefined;
  /** Hears of a tap on a link in the text. */
  onLink?: () => unknown;
}

/** A long text about a voucher, below its title. */
export const FoldedText = observer(function FoldedText({ title, text, onLink }: Props) {
  if (!text) return null;
  const followLink = (address: string) => {
    onLink?.();
    return openLinkTarget(address);
  };
  return (
    <div className={styles.frame}>
      <ExpandablePanel panelKey={title} titleBuilder={() => <span className={styles.title}>{title}</span>}>
        {isHtml(text) ? (
          <HtmlText html={text} className={styles.text} onLinkTap={followLink} />
        ) : (
          <p className={styles.text}>{text}</p>
        )}
      </ExpandablePanel>
    </div>
  );
});

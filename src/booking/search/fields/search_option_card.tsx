import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { LinkedText } from "#/design/base/texts/linked_text";
import { CheckRow } from "#/design/forms/fields/check_row";
import styles from "./search_option_card.module.css";

interface Props {
  isLoading: boolean;
  /** The name of the option. Without it, people only read of the option. */
  title?: string | undefined;
  /** The text, with "@here" where the link stands. */
  text: string;
  linkText: string;
  onLinkTap: () => unknown;
  checkValue: boolean;
  onCheckedChanged: (value: boolean) => void;
  /** What stands below the text. */
  trailing: ReactNode;
}

/** Something that people can add to their search. */
export const SearchOptionCard = observer(function SearchOptionCard(card: Props) {
  const { isLoading, title, text, linkText, onLinkTap, checkValue, onCheckedChanged, trailing } = card;
  if (isLoading) return <ShimmerBox height={80} />;
  const link = { type: "b3b", color: "primary1.base" };
  return (
    <div className={styles.card}>
      {title && <CheckRow name={title} value={checkValue} onChanged={onCheckedChanged} />}
      <div className={styles.texts}>
        {title && <p className={styles.title}>{title}</p>}
        <LinkedText
          text={text}
          style={{ type: "b3bk", color: "primary2.base" }}
          spans={[{ key: "here", text: linkText, style: link, onTap: onLinkTap }]}
        />
        {trailing}
      </div>
    </div>
  );
});

import { Fragment, type ReactNode } from "react";
import styles from "./email_text.module.css";

/** An e-mail address. Where it doesn't fit in a line, it breaks before its "@", and only then before a dot. */
export function EmailText({ address }: { address: string }): ReactNode {
  const at = Math.max(address.lastIndexOf("@"), 0);
  return [address.slice(0, at), address.slice(at)].map((half, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a half is its place
    <span key={place} className={styles.half}>
      {half.split(/(?=\.)/).map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: so is a part
        <Fragment key={index}>
          {index > 0 && <wbr />}
          {part}
        </Fragment>
      ))}
    </span>
  ));
}

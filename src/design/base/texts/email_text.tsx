import type { ReactNode } from "react";

/** An e-mail address. Where it doesn't fit in a line, it breaks before its "@". */
export function EmailText({ address }: { address: string }): ReactNode {
  const at = Math.max(address.lastIndexOf("@"), 0);
  return (
    <>
      {address.slice(0, at)}
      <wbr />
      {address.slice(at)}
    </>
  );
}

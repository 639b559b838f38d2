import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { lineLimit, type TextLook, textLook } from "#/design/base/tokens/text_look";

interface Props {
  look?: TextLook;
  /** What goes beyond them ends in dots. */
  maxLines?: number;
  className?: string;
  children?: ReactNode;
}

export const CardText = observer(function CardText({ look, maxLines, className, children }: Props) {
  return (
    <span className={className} style={{ ...(look && textLook(look)), ...lineLimit(maxLines, "ellipsis") }}>
      {children}
    </span>
  );
});

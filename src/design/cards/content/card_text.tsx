import { observer } from "mobx-react-lite";
import type { ReactElement, ReactNode } from "react";
import { lineLimit, type TextLook, textLook } from "#/design/base/tokens/text_look";

interface Props {
  look?: TextLook;
  /** The most lines that are shown. What goes beyond them ends in dots. */
  maxLines?: number;
  className?: string;
  children?: ReactNode;
}

/** A text of a card that long lists are made of: called as a function, it costs a slow phone much less than a component. */
export const cardText = ({ look, maxLines, className, children }: Props): ReactElement => (
  <span
    className={className}
    style={look || maxLines ? { ...(look && textLook(look)), ...lineLimit(maxLines, "ellipsis") } : undefined}
  >
    {children}
  </span>
);

export const CardText = observer(cardText);

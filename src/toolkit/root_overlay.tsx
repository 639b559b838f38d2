import { observer } from "mobx-react-lite";
import { type ReactNode, useContext } from "react";
import { createPortal } from "react-dom";
import { TitleContext, useEntry } from "./entry_context";
import { appNavigator } from "./navigator";
import styles from "./root_overlay.module.css";

const layer = document.createElement("div");
layer.className = styles.layer ?? "";

/** Where `OnRootOverlay` draws: above all pages, sheets and dialogs. */
export function RootOverlay(): ReactNode {
  return <div ref={(place) => place?.append(layer)} />;
}

/**
 * Draws its children above everything for as long as it is part of a page, such as a loading layer. While
 * another page lies over that page, they can't be seen.
 */
export const OnRootOverlay = observer(function OnRootOverlay({ children }: { children: ReactNode }) {
  const entry = useEntry();
  const isBehind = useContext(TitleContext) !== undefined;
  return createPortal(<div hidden={isBehind || appNavigator.stack.isHidden(entry)}>{children}</div>, layer);
});

import type { ReactNode } from "react";
import { RootOverlay } from "#/toolkit/root_overlay";
import { StackView } from "#/toolkit/stack_view";
import { SpokenView } from "./spoken_view";
import { ToastView } from "./toast_view";
import "#/design/base/tokens/style_kit";
import "./theme.css";

/** All that people see: the pages, and above them the loading layers and toasts. */
export function RootApp(): ReactNode {
  return (
    <>
      <StackView />
      <RootOverlay />
      <ToastView />
      <SpokenView />
    </>
  );
}

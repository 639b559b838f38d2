import { useEffect } from "react";
import { useEntry } from "#/toolkit/entry_context";
import { onSignedOut } from "./session_events";

/** Closes a page without a controller when the member signs out, since it shows what is the member's own. */
export function useCloseAtSignOut(): void {
  const { close } = useEntry();
  useEffect(() => onSignedOut(() => close()), [close]);
}

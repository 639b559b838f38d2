import { action, observable } from "mobx";
import { useEffect, useRef } from "react";
import { useEntry } from "./entry_context";
import { appNavigator } from "./navigator";

const spoken = observable.box("");

/** What a screen reader says now, besides what has the focus. */
export const spokenText = (): string => spoken.get();

/**
 * How long a text can be heard, in milliseconds: longer than a screen reader needs to notice it. Whoever reads on to the end of
 * a page later would find the total of another one.
 */
const NOTICED_AFTER = 3000;
let silence: ReturnType<typeof setTimeout> | undefined;

const say = action("say", (text: string): void => {
  spoken.set("");
  setTimeout(() => spoken.set(text));
  clearTimeout(silence);
  silence = setTimeout(() => spoken.set(""), NOTICED_AFTER);
});

/**
 * Has a screen reader say each new text of an observer, such as a total that people change, also if a sheet or a loading layer
 * lay over the page meanwhile: what changes below them is never heard.
 */
export function useSpoken(text: string | undefined, { saysFirst = false } = {}): void {
  const entry = useEntry();
  const said = useRef(saysFirst ? undefined : text);
  const isHeard = appNavigator.stack.top === entry;
  useEffect(() => {
    if (!isHeard || !text || said.current === text) return;
    said.current = text;
    say(text);
  }, [isHeard, text]);
}

import { startTransition, useEffect, useState } from "react";

/**
 * Whether `content` is still to be drawn for the first time. Long lists then draw no more than fits on the screen, so that
 * people see it at once; the rest follows while nothing else is to be done.
 */
export function useFirstPicture(content: unknown): boolean {
  const [drawn, setDrawn] = useState<{ readonly content: unknown }>();
  useEffect(() => afterPicture(() => startTransition(() => setDrawn({ content }))), [content]);
  return drawn?.content !== content;
}

/** The value as it was before a tap, until people see what answers that: for whatever else the tap changes. */
export function useAfterPicture<Value>(value: Value): Value {
  const [shown, show] = useState(() => value);
  useEffect(() => afterPicture(() => show(() => value)), [value]);
  return shown;
}

/** Runs something once people can see what has just been drawn. Answers what calls it off. */
export function afterPicture(run: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(run);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}

import { autorun } from "mobx";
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

/**
 * Whether people have seen what is drawn since `holds` answers true. It never changes, and only it is followed: whoever asks isn't
 * drawn again together with what people wait for.
 */
export function useSeen(holds: () => boolean): boolean {
  const [isSeen, setSeen] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it never changes
  useEffect(() => {
    let callOff = () => {};
    const stop = autorun(() => {
      callOff();
      if (holds()) callOff = afterPicture(() => startTransition(() => setSeen(true)));
      else setSeen(false);
    });
    return () => {
      stop();
      callOff();
    };
  }, []);
  return isSeen;
}

/** Runs once people can see what has just been drawn. Answers what calls it off. */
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

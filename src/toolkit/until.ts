import { reaction } from "mobx";

/** Ends as soon as something observed holds. Once `signal` is aborted, that never happens. */
export const until = (holds: () => boolean, signal = new AbortController().signal): Promise<void> =>
  new Promise((done) => {
    const look = (isSo: boolean, _: unknown, looking: { dispose(): void }) => {
      if (!isSo) return;
      looking.dispose();
      done();
    };
    reaction(holds, look, { fireImmediately: true, signal });
  });

/**
 * A part of the start that a feature brings along, in a file ending in `_step.ts`. It is read at every start, so heavy
 * code is imported inside `run`. When it fails or hangs, that is reported and the start goes on.
 */
export interface StartStep {
  readonly name: string;
  /** The step that has to be done before. */
  readonly after: string;
  /** Whether people see the first page only when it is done. */
  readonly firstPageWaits: boolean;
  run(): void | Promise<void>;
}

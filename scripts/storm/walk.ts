import type { Traveller } from "./traveller";

/**
 * The rules that have to hold, by their names. Each begins on the home page and answers with what breaks it, in a few words.
 */
export type Rules = Readonly<Record<string, () => Promise<readonly string[]> | readonly string[]>>;

/**
 * One use of the app by chance. A `*_walk.ts` file exports its class by default and lies beside what it uses; `npm run storm` plays
 * it with many seeds.
 */
export interface Walk {
  /** The calls that the walk is about. They fail more often than others. */
  readonly isAbout: RegExp;
  /** How many tasks people take up before it gets calm. */
  readonly length: number;
  /** Signs in, or arranges something at the desk, while the network is still good. */
  begin?(): Promise<void>;
  /**
   * The tasks that people take up. Each begins on the home page and has an end, but may be broken off anywhere. People start
   * with the first, and mostly come back to it until they are content.
   */
  readonly tasks: Readonly<Record<string, () => Promise<void>>>;
  /** Whether people have got what they had come for. Half of them then take up nothing else. */
  isContent?(): boolean | Promise<boolean>;
  /** The rules that hold after each task. */
  readonly always?: Rules;
  /** The rules that hold in the end, at most 40 seconds after it has got calm. */
  readonly afterwards: Rules;
}

export type WalkClass = new (me: Traveller) => Walk;

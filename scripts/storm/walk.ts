import type { Traveller } from "./traveller";

/** What has to hold, by its name. Each begins on the home page and answers with what breaks it, in a few words. */
export type Rules = Readonly<Record<string, () => Promise<readonly string[]> | readonly string[]>>;

/**
 * One use of the app by chance. A `*_walk.ts` file exports its class by default and lies beside what it uses; `npm run storm` plays
 * it with many seeds.
 */
export interface Walk {
  /** The calls that it is about. They fail more often than others. */
  readonly isAbout: RegExp;
  /** How many tasks people take up before it gets calm. */
  readonly length: number;
  /** While the network is still good: signs in, or arranges something at the desk. */
  begin?(): Promise<void>;
  /** They begin on the home page and have an end, but may be broken off anywhere. People start with the first, and mostly come back to it until they are content. */
  readonly tasks: Readonly<Record<string, () => Promise<void>>>;
  /** Whether they have got what they had come for. Half of them then take up nothing else. */
  isContent?(): boolean | Promise<boolean>;
  /** What holds after each task. */
  readonly always?: Rules;
  /** What holds in the end, at most 40 seconds after it has got calm. */
  readonly afterwards: Rules;
}

export type WalkClass = new (me: Traveller) => Walk;

import { translate } from "#/toolkit/translations";

/** A file that people have chosen from their phone. */
export type PickedFile = File;

export interface FileRules {
  /** What a name can end in, without the dot and in lower case. */
  readonly endings: readonly string[];
  /** The size that a file may have, in bytes. */
  readonly largest: number;
  /** The key of what people read about a file with another ending. */
  readonly wrongEnding: string;
  readonly tooLarge: string;
  /** Which fault people read of when a file breaks both rules. */
  readonly first: "ending" | "size";
}

/** What is wrong with a file, in words for people. */
export function checkFile({ name, size }: PickedFile, rules: FileRules): string | undefined {
  const faults = {
    ending: !rules.endings.includes(endingOf(name)) && rules.wrongEnding,
    size: size > rules.largest && rules.tooLarge,
  };
  const key = faults[rules.first] || faults.ending || faults.size;
  return key ? translate(key) : undefined;
}

/** The ending of a name. Without a dot it is the name itself. */
const endingOf = (name: string): string => name.slice(name.lastIndexOf(".") + 1).toLowerCase();

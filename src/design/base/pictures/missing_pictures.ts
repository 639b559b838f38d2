import { observable } from "mobx";

/** Pictures that couldn't be loaded are asked for again as often as this has risen. */
const rounds = observable.box(0);

export const pictureRound = (): number => rounds.get();

/** What people ask to have anew, they want with its pictures. */
export const askForMissingPictures = (): void => rounds.set(rounds.get() + 1);

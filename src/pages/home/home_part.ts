import type { ComponentType } from "react";
import { BaseCtrl } from "#/toolkit/base_ctrl";

/** The occasions on which a part is loaded anew: `HomePageCtrl` says when. */
export type HomeData = "home" | "network";

/** What a part of the home page holds. The part's view finds it with `useCtrl`. */
export abstract class HomePartCtrl extends BaseCtrl {
  abstract readonly data: HomeData;

  /** Whether a load has ended, well or not. From then on it stays so: old content stands until the new is here. */
  abstract readonly isLoaded: boolean;

  /**
   * Loads the part anew, also for another member than before: only the latest answer counts. Tells whether it came; never
   * rejects.
   */
  abstract reload(): Promise<boolean>;
}

/** The module of a part. */
export interface HomePart {
  readonly default: ComponentType;
  readonly PartCtrl: new () => HomePartCtrl;
}

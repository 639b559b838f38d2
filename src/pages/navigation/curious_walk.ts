import { beSignedIn } from "#scripts/storm/members";
import type { Traveller } from "#scripts/storm/traveller";
import type { Walk } from "#scripts/storm/walk";

/**
 * The names of controls that show nothing new: what closes a page again, what empties something that may be empty, the version,
 * of which only ten taps show something, calls, for which a browser has no phone, and the other language, in which nobody would
 * find their way home.
 */
const NOTHING_NEW = /^(Home|close |go back|App version|Clear$|Reset$|Français|Call now|\+\d)/i;

/** People who look at everything, also at what no other walk is about: they tap whatever is in sight. */
export default class CuriousWalk implements Walk {
  readonly isAbout = /./;
  readonly length = 6;

  constructor(readonly me: Traveller) {}

  async begin(): Promise<void> {
    this.me.throwAnew("member");
    if (this.me.chance(0.5)) await beSignedIn(this.me, "gold");
  }

  readonly tasks = {
    "tap whatever is there": async () => {
      const { me } = this;
      for (let steps = 0; steps < 25; steps++) {
        const sight = await me.look();
        const news = sight.controls.filter(
          ({ name, isInDialog }) => !NOTHING_NEW.test(name) && isInDialog === sight.dialogs.length > 0,
        );
        if (news.length && me.chance(0.9)) await me.tap(me.pick(news));
        else await me.wait(sight);
      }
    },
  };

  readonly afterwards = {};
}

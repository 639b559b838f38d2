import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { HomePartCtrl } from "#/pages/home/home_part";

export class PartCtrl extends HomePartCtrl {
  @observable accessor isLoaded = false;

  async reload(): Promise<boolean> {
    this.isLoaded = true;
    return true;
  }
}

/** Fills the place below the greeting: as wide as the page, and 57 % of that in height. */
export default observer(function HomeBanners() {
  return null;
});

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

export default observer(function PromotionSection() {
  return null;
});

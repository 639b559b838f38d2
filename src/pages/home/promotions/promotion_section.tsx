import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { HomePartCtrl } from "#/pages/home/home_part";

export class PartCtrl extends HomePartCtrl {
  @observable accessor isLoaded = false;

  async reload(): Promise<void> {
    this.isLoaded = true;
  }
}

export default observer(function PromotionSection() {
  return null;
});

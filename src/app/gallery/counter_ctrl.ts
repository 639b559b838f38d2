import { observable } from "mobx";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";

export class CounterCtrl extends BaseCtrl {
  @observable accessor count: number;

  constructor(start = 0) {
    super();
    this.count = start;
  }

  add(): void {
    this.count++;
  }

  async openAnother(): Promise<void> {
    const counted = await appNavigator.open("/gallery_counter", {}, { again: true });
    if (counted) this.count += counted;
  }

  finish(): void {
    this.closePage(this.count);
  }
}

import { action, observable } from "mobx";
import { BaseCtrl } from "#/toolkit/base_ctrl";

/** What people have typed to find their booking. */
export class CheckInFormCtrl extends BaseCtrl {
  /** A booking reference or the number of an e-ticket. */
  @observable accessor reference = "";
  @observable accessor lastName = "";
  @observable accessor firstName = "";

  @action fill(reference: string, lastName: string): void {
    this.reference = reference;
    this.lastName = lastName;
  }

  @action clear(): void {
    this.fill("", "");
    this.firstName = "";
  }
}

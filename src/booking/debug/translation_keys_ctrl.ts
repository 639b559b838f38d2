import { observable } from "mobx";
import { setTranslationKeysShown } from "#/booking/config/booking_texts";
import { BaseCtrl } from "#/toolkit/base_ctrl";

const owner = observable.box<TranslationKeysCtrl | undefined>(undefined, { deep: false });

/** Shows keys in the place of texts, everywhere in the app. That ends with the page on which it began. */
export class TranslationKeysCtrl extends BaseCtrl {
  get areShown(): boolean {
    return owner.get() !== undefined;
  }

  show(areShown: boolean): void {
    owner.set(areShown ? this : undefined);
    setTranslationKeysShown(areShown);
  }

  override onClose(): void {
    if (owner.get() === this) this.show(false);
  }
}

import { action, observable } from "mobx";
import { settings } from "#/core/settings";
import { BaseCtrl } from "#/toolkit/base_ctrl";

/** How much a tap adds, in kilograms. */
const STEP = 5;
const PRICE_OF_STEP = 558;

/** The extra baggage of one traveller. */
export class ExtraBaggageItem {
  readonly detail = "Add additional baggage (max. 30kg)";
  readonly currencyCode = settings.homeCurrency;
  @observable accessor price = PRICE_OF_STEP;
  @observable accessor weightKg = 0;

  constructor(readonly name: string) {}
}

/** A choice of extra baggage that works on samples: nothing is sent. */
export class ExtraBaggageCtrl extends BaseCtrl {
  readonly items = [new ExtraBaggageItem("Ada Sample"), new ExtraBaggageItem("Ben Sample")];

  get hasSelection(): boolean {
    return this.items.some(({ weightKg }) => weightKg > 0);
  }

  @action changeExtraBaggage(index: number, isIncrease: boolean): void {
    const item = this.items[index];
    if (!item) return;
    const direction = isIncrease ? 1 : -1;
    item.weightKg += direction * STEP;
    item.price += direction * PRICE_OF_STEP;
  }

  closeExtraBaggage(): void {
    this.closePage();
  }
}

import { action, observable } from "mobx";
import { storeChoice } from "#/core/store/store_choice";
import { ask } from "#/design/base/panels/ask";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";
import { collectOtherShortcuts, homeMenuModules, shortcutOrder } from "#/pages/menu/shortcuts/home_shortcuts";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ownText } from "#/toolkit/own_text";
import { ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./quick_menu_built_in_texts";

addBuiltInTexts(texts);

/** In ms. */
const CONFIRMED_FOR = 1000;
/** Whoever adds one more gives up the last of these. */
const SHORTCUTS = 3;

/** Which shortcuts the home page shows, and in which order. Nothing holds before it is saved. */
export class QuickMenuCtrl extends BaseCtrl {
  /** Those on the home page. Behind them comes what leads to all others. */
  readonly selected = observable.array<QuickMenuShortcut>([], { deep: false });
  readonly available = observable.array<QuickMenuShortcut>([], { deep: false });
  /** The empty places, all of them before the shortcuts. */
  @observable accessor placeholderCount = 0;
  @observable accessor hasChanged = false;

  override onStart(): void {
    const modules = homeMenuModules();
    this.selected.replace([...(modules.find(({ key }) => key === "quick")?.modules ?? [])]);
    const isFree = ({ id }: QuickMenuShortcut) => !this.selected.some((chosen) => chosen.id === id);
    this.available.replace(collectOtherShortcuts(modules).filter(isFree));
  }

  /** Not with an empty place among them. */
  get canSave(): boolean {
    return this.hasChanged && this.placeholderCount === 0;
  }

  @action removeShortcut(place: number): void {
    this.available.push(...this.selected.splice(place, 1));
    this.placeholderCount++;
    this.hasChanged = true;
  }

  /** It takes the last empty place, else the first one. */
  @action addShortcut(place: number): void {
    const [shortcut] = this.available.splice(place, 1);
    if (!shortcut) return;
    const isFull = !this.placeholderCount && this.selected.length >= SHORTCUTS;
    if (isFull) this.available.push(...this.selected.splice(SHORTCUTS - 1, 1));
    if (isFull || this.placeholderCount) this.selected.unshift(shortcut);
    else this.selected.push(shortcut);
    if (this.placeholderCount) this.placeholderCount--;
    this.hasChanged = true;
  }

  @action reorder(from: number, to: number): void {
    this.selected.splice(to, 0, ...this.selected.splice(from, 1));
    this.hasChanged = true;
  }

  async save(): Promise<void> {
    const ids = this.selected.map(({ id = "" }) => id);
    if (!(await storeChoice(shortcutOrder, ids))) {
      this.showToaster({ message: translate("quick_menu_not_saved"), type: ToastType.error });
      return;
    }
    await ask({
      icon: { name: "circle_check_green", size: 48, label: ownText`success` },
      message: translate("saved_changes"),
      until: new Promise((over) => setTimeout(over, CONFIRMED_FOR)),
    });
    this.closePage();
  }
}

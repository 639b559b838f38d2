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

/** How long people see that their choice is saved, in milliseconds. */
const CONFIRMED_FOR = 1000;
/** How many shortcuts there are. Whoever adds one more gives up the last of them. */
const SHORTCUTS = 3;

/** The choice of the shortcuts on the home page, and of their order. Nothing holds before it is saved. */
export class QuickMenuCtrl extends BaseCtrl {
  /** The shortcuts on the home page. Behind them comes the one that leads to all others. */
  readonly selected = observable.array<QuickMenuShortcut>([], { deep: false });
  readonly available = observable.array<QuickMenuShortcut>([], { deep: false });
  /** How many places are empty. They all lie before the shortcuts. */
  @observable accessor placeholderCount = 0;
  @observable accessor hasChanged = false;

  override onStart(): void {
    const modules = homeMenuModules();
    this.selected.replace([...(modules.find(({ key }) => key === "quick")?.modules ?? [])]);
    const isFree = ({ id }: QuickMenuShortcut) => !this.selected.some((chosen) => chosen.id === id);
    this.available.replace(collectOtherShortcuts(modules).filter(isFree));
  }

  /** Whether the choice can be saved: not with an empty place in it. */
  get canSave(): boolean {
    return this.hasChanged && this.placeholderCount === 0;
  }

  @action removeShortcut(place: number): void {
    this.available.push(...this.selected.splice(place, 1));
    this.placeholderCount++;
    this.hasChanged = true;
  }

  /** Adds a shortcut, which takes the last empty place, else the first one. */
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

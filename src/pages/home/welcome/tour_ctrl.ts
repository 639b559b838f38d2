import { observable } from "mobx";
import { onboardingStatus } from "#/pages/navigation/deep_links";
import { BaseCtrl } from "#/toolkit/base_ctrl";

interface OnboardingStepText {
  readonly title: string;
  readonly description: string;
  readonly button: string;
  /** The name of the control that the step is about, which has this as its `data-anchor`. */
  readonly anchor: string;
}

export const tourSteps: readonly OnboardingStepText[] = [
  {
    title: "onboarding_main_title_one",
    description: "onboarding_main_title_desc_one",
    button: "onboarding_start",
    anchor: "quick_menu",
  },
  {
    title: "onboarding_main_title_two",
    description: "onboarding_main_title_desc_two",
    button: "onboarding_next",
    anchor: "side_menu",
  },
  {
    title: "onboarding_main_title_three",
    description: "onboarding_main_title_desc_three",
    button: "onboarding_next",
    anchor: "flight_booking",
  },
  {
    title: "onboarding_main_title_four",
    description: "onboarding_main_title_desc_four",
    button: "onboarding_done",
    anchor: "my_pelora",
  },
];

/** The tour through the home page. Only who goes through to its end has seen it. */
export class TourCtrl extends BaseCtrl {
  @observable accessor index = 0;

  get isLast(): boolean {
    return this.index === tourSteps.length - 1;
  }

  async goOn(): Promise<void> {
    if (!this.isLast) {
      this.index++;
      return;
    }
    await onboardingStatus.write(true);
    this.closePage(true);
  }

  goBack(): void {
    if (this.index > 0) this.index--;
  }

  /** Answers the back key, which never leads out of the tour. */
  override onBack(): boolean {
    this.goBack();
    return true;
  }
}

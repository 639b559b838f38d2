import * as v from "valibot";
import { localEntry } from "#/core/store/local_entry";

export const onboardingStatus = localEntry("phone", "onboarding_status", v.boolean());

/** Whether people have seen the introduction to the main pages. */
export const isOnboardingDone = (): boolean => onboardingStatus.read() ?? false;

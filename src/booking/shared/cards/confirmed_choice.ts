import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";

/**
 * The question that people are asked when a choice changes their booking in other ways, too. On hold, a booking is paid later.
 */
type ChoiceQuestion = (isOnHold: boolean) => { title: string; message: string; yes: string };

export const insuranceQuestion: ChoiceQuestion = (isOnHold) => ({
  title: translate("booking_add_zqinsure"),
  message: translate(isOnHold ? "booking_add_zqinsure_desc_ttt" : "booking_add_zqinsure_desc"),
  yes: translate("button_add_label"),
});

export const currencyQuestion: ChoiceQuestion = (isOnHold) => ({
  title: translate("booking_change_currency_text"),
  message: translate(isOnHold ? "booking_change_currency_desc_ttt" : "booking_change_currency_desc"),
  yes: translate("booking_change_text"),
});

interface ChoiceSteps<Choice> {
  /** Has people choose. Answers nothing when they have changed their mind. */
  readonly choose: () => Promise<Choice | undefined> | Choice | undefined;
  readonly needsConfirmation: (choice: Choice) => boolean;
  readonly apply: (choice: Choice) => Promise<void> | void;
  readonly isOnHold: boolean;
  /** Hears when choosing begins and, whatever becomes of it, when it has ended. */
  readonly onLoading?: (isLoading: boolean) => void;
}

/**
 * Has people choose, asks them if the choice changes their booking in other ways, too, and applies it. A failure goes to the
 * caller.
 */
export async function applyConfirmedChoice<Choice>(
  question: ChoiceQuestion,
  { choose, needsConfirmation, apply, isOnHold, onLoading }: ChoiceSteps<Choice>,
): Promise<void> {
  onLoading?.(true);
  let choice: Choice | undefined;
  try {
    choice = await choose();
  } finally {
    onLoading?.(false);
  }
  if (choice === undefined) return;
  const isSure =
    !needsConfirmation(choice) ||
    (await ask({ ...question(isOnHold), no: translate("booking_cancel"), hasCross: true }));
  if (!isSure) return;
  await apply(choice);
}

import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { EntryContext } from "#/toolkit/entry_context";
import { scrollerOf } from "#/toolkit/scroller";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import type { FormKey } from "./form_key";
import styles from "./still_missing.module.css";
import texts from "./still_missing_built_in_texts";

addBuiltInTexts(texts);

interface Props {
  form: FormKey;
  /** Whether it only stands below the form, and doesn't stay in sight. */
  isPart: boolean | undefined;
}

/** What a grey button waits for: the first field of the form that is missing, or wrong. */
export const StillMissing = observer(function StillMissing({ form, isPart }: Props) {
  const buttons = useContext(EntryContext)?.greyButtons;
  const wrong = buttons?.size ? form.firstWrong : undefined;
  const isAwaited = [...(buttons ?? [])].some((button) => {
    // A button of another tab waits for something else.
    const tab = button.closest("[role=tabpanel]");
    return !tab || tab.contains(wrong?.element() ?? null);
  });
  if (!wrong || !isAwaited) return null;
  return (
    <p ref={isPart ? undefined : keepRoom} className={isPart ? styles.missing : styles.inSight}>
      {translate(wrong.isEmpty ? "form_still_missing" : "form_still_wrong", {
        field: wrong.label.replace(/\*$/, ""),
      })}
    </p>
  );
});

/** Has the page scroll a bit further to the field in use: the sentence would lie over it. */
function keepRoom(sentence: HTMLElement | null): (() => void) | undefined {
  if (!sentence) return undefined;
  const { style } = scrollerOf(sentence);
  style.scrollPaddingBlockEnd = `${sentence.offsetHeight}px`;
  return () => style.removeProperty("scroll-padding-block-end");
}

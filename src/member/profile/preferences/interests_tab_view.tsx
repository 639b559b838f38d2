import { observer } from "mobx-react-lite";
import { useLayoutEffect, useRef } from "react";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { FormButtons } from "#/member/profile/shared/form_buttons";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./interests_built_in_texts";
import { InterestsCtrl } from "./interests_ctrl";
import type { InterestCategory } from "./interests_service";
import styles from "./member_preferences.module.css";

addBuiltInTexts(texts);

export const InterestsTabView = observer(function InterestsTabView() {
  const interests = useCtrl(InterestsCtrl);
  return (
    <div className={styles.tab}>
      <div className={styles.interests}>
        <h2>{translate("account_interest_header")}</h2>
        <p>{translate("account_interest_desc")}</p>
        <OutdatedNotice record={interests.record} />
        {interests.isLoading ? <Placeholder /> : interests.known && <Chips />}
        {interests.known?.length && !interests.chosen.length ? (
          <p role="status">{translate("account_interest_needed")}</p>
        ) : null}
        {interests.isMissing && (
          <AppSecondaryButton
            label={translate("alert_try_again")}
            padding="12px 24px"
            onPress={() => interests.loadInterestsPage()}
          />
        )}
        {interests.isSaving && <InputBlocker />}
      </div>
      <FormButtons isBusy={interests.isSaving}>
        <AppButton
          label={translate("account_interest_save")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          padding="15px 30px"
          onPress={interests.canSave ? () => interests.saveInterests() : undefined}
        />
      </FormButtons>
    </div>
  );
});

/** The rows of the placeholder. Bars stand where chips will, by their shares of a row. */
const BARS = [
  [4, 4],
  [4, 6],
  [6, 4],
  [4, 6],
] as const;

const Placeholder = observer(function Placeholder() {
  return (
    <div className={styles.placeholder}>
      {BARS.map(([first, second], row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
        <div key={row} style={{ gridTemplateColumns: `${first}fr 1fr ${second}fr` }}>
          <ShimmerBox height={30} radius={6} />
          <span />
          <ShimmerBox height={30} radius={6} />
        </div>
      ))}
    </div>
  );
});

const Chips = observer(function Chips() {
  const { chips } = useCtrl(InterestsCtrl);
  const list = useSteadyFocus(chips);
  return (
    <ul ref={list} className={styles.chips}>
      {chips.map((category, place) => (
        <li key={category.value ?? place}>
          <InterestChip category={category} />
        </li>
      ))}
    </ul>
  );
});

/** Keeps the focus on its chip, which would lose it on the way to another place. */
function useSteadyFocus(chips: readonly InterestCategory[]) {
  const list = useRef<HTMLUListElement>(null);
  const focused = useRef<Element | null>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new order is the only reason
  useLayoutEffect(() => {
    const chip = focused.current;
    if (chip instanceof HTMLElement && document.activeElement === document.body)
      chip.focus({ preventScroll: true });
  }, [chips]);
  useLayoutEffect(() => {
    const element = list.current;
    const note = ({ target }: FocusEvent) => {
      focused.current = target as Element;
    };
    element?.addEventListener("focusin", note);
    return () => element?.removeEventListener("focusin", note);
  }, []);
  return list;
}

const InterestChip = observer(function InterestChip({ category }: { category: InterestCategory }) {
  const interests = useCtrl(InterestsCtrl);
  const isChosen = interests.isChosen(category);
  const { value = "", title, icon } = category;
  const color = isChosen ? "neutral1.base" : "primary2.base";
  return (
    <button
      type="button"
      className={styles.chip}
      aria-pressed={isChosen}
      onClick={() => interests.toggle(category)}
    >
      <span className={styles.icon} data-is-chosen={isChosen}>
        <AppImage
          source={icon ? resolveImageSource(icon) : ""}
          width={25}
          height={25}
          fit="cover"
          tint={color}
          fallbackView={<AppSvgIcon name={isChosen ? "ci_ic_check" : "ic_plus"} size={20} color={color} />}
        />
      </span>
      {translateOrFallback(value, title)}
    </button>
  );
});

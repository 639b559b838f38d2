import { observer } from "mobx-react-lite";
import { type CSSProperties, useEffect, useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { showDialog } from "#/toolkit/panels";
import { scrollerOf } from "#/toolkit/scroller";
import { translate } from "#/toolkit/translations";
import { OnboardingStepCard } from "./onboarding_step_card";
import styles from "./tour.module.css";
import { TourCtrl, tourSteps } from "./tour_ctrl";

/** Shows people around. Answers whether they have seen all of it. */
export const showTour = (): Promise<true | undefined> =>
  showDialog<true>(() => <Tour />, {
    fillsScreen: true,
    provide: (scope) => scope.provide(TourCtrl, () => new TourCtrl()),
  });

const Tour = observer(function Tour() {
  const tour = useCtrl(TourCtrl);
  const { title = "", description = "", anchor = "" } = tourSteps[tour.index] ?? {};
  const light = useControl(anchor);
  return (
    <div className={styles.tour}>
      <span className={styles.light} style={light?.look} />
      <div
        className={styles.place}
        style={{ "--taken": light?.taken } as CSSProperties}
        data-side={light?.side}
      >
        <OnboardingStepCard
          title={translate(title)}
          description={translate(description)}
          buttons={<TourButtons />}
          stepIndex={tour.index}
          stepCount={tourSteps.length}
        />
      </div>
    </div>
  );
});

const TourButtons = observer(function TourButtons() {
  const tour = useCtrl(TourCtrl);
  return (
    <div className={styles.buttons}>
      {tour.index > 0 && (
        <TapArea label={ownText`Previous`} onTap={() => tour.goBack()}>
          <span className={styles.previous}>
            <AppSvgIcon name="chevron_left" color="primary1.base" className={styles.back} />
          </span>
        </TapArea>
      )}
      <AppSecondaryButton
        label={translate(tourSteps[tour.index]?.button ?? "")}
        labelStyle={{ type: "b2b", color: "primary1.base" }}
        fillColor="primary1.exlight"
        borderColor="primary1.exlight"
        padding="12px 24px"
        trailing={
          !tour.isLast && <AppSvgIcon name="chevron_left" color="primary1.base" className={styles.forward} />
        }
        onPress={() => tour.goOn()}
      />
    </div>
  );
});

/** The room around the control that stays light, in px. */
const MARGIN = 8;

interface Light {
  readonly look: CSSProperties;
  /** Where there is more room for the card: above the control or below it. */
  readonly side: "above" | "below";
  /** How much of the screen's height the card doesn't have. */
  readonly taken: string;
}

/**
 * The place of the control that a step is about, once it is in sight. Nothing when there is none. After the step, the page is
 * back where it was.
 */
function useControl(anchor: string): Light | undefined {
  const [light, setLight] = useState<Light>();
  useEffect(() => {
    const control = controlOf(anchor);
    const scroller = control && scrollerOf(control);
    const before = scroller?.scrollTop;
    const find = () => setLight(lightOn(controlOf(anchor)));
    find();
    window.addEventListener("resize", find);
    // The bar with the menu moves once the page has scrolled back.
    window.addEventListener("transitionend", find);
    return () => {
      window.removeEventListener("resize", find);
      window.removeEventListener("transitionend", find);
      scroller?.scrollTo({ top: before, behavior: "instant" });
    };
  }, [anchor]);
  return light;
}

const controlOf = (anchor: string): Element | undefined =>
  [...document.querySelectorAll(`[data-anchor="${anchor}"]`)].find(
    (each) => !each.closest("[data-hidden='true']"),
  );

function lightOn(control: Element | undefined): Light | undefined {
  if (!control) return undefined;
  control.scrollIntoView({ block: "nearest", behavior: "instant" });
  const { left, top, bottom, width, height } = control.getBoundingClientRect();
  const isRound = getComputedStyle(control).borderRadius === "50%";
  const look = {
    left: left - MARGIN,
    top: top - MARGIN,
    width: width + 2 * MARGIN,
    height: height + 2 * MARGIN,
    borderRadius: isRound ? "50%" : undefined,
  };
  return top > innerHeight - bottom
    ? { look, side: "above", taken: `${innerHeight - top + 2 * MARGIN}px` }
    : { look, side: "below", taken: `${bottom + 2 * MARGIN}px` };
}

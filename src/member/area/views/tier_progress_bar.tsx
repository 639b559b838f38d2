import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import { computeTierProgress } from "#/member/area/rules/tier_progress";
import { nameOfTier, type PeloraTierLevel } from "#/member/area/rules/tiers";
import { ownText } from "#/toolkit/own_text";
import styles from "./tier_progress_bar.module.css";

/** The colours of each tier: the rim and the middle of its circle, and the two ends of its bar. */
const tierProgressColors: Readonly<Record<PeloraTierLevel, readonly [string, string, string, string]>> = {
  blue: ["primary1.exlight", "primary1.light", "primary1.light", "primary1.base"],
  silver: ["neutral2.dark", "neutral2.exdark", "neutral2.dark", "neutral2.exdark"],
  gold: ["secondary3.exdark", "secondary3.dark", "secondary3.base", "secondary3.dark"],
  platinum: ["neutral2.exlight", "primary2.base", "primary2.base", "primary2.base"],
};

interface Props {
  total: number;
  /** Where each tier begins. Without them there is nothing to show. */
  steps: readonly number[];
  tier: PeloraTierLevel;
}

/** How far the member's elite points have come from one tier to the next. */
export const TierProgressBar = observer(function TierProgressBar({ total, steps, tier }: Props) {
  if (!steps.length) return null;
  const { current, next, nextThreshold, fraction, isLocked, isBeyondAll } = computeTierProgress(
    total,
    steps,
    tier,
  );
  const [, , start, end] = tierProgressColors[current];
  const look = {
    "--start": cssColor(start),
    "--end": cssColor(end),
    "--fraction": fraction,
  } as CSSProperties;
  return (
    <div className={styles.box} style={look}>
      <div className={styles.names}>
        <span>{nameOfTier(current)}</span>
        {next !== current && (
          <span>
            {isLocked && <AppSvgIcon name="pelora_lock_icon" size={10} label={ownText`info`} />}
            {nameOfTier(next)}
          </span>
        )}
      </div>
      <div className={styles.track}>
        <div className={styles.fill} />
        <TierCircle tier={current}>
          <AppSvgIcon name="tick_white" size={12} />
        </TierCircle>
        <span className={styles.way}>
          <span className={styles.points}>
            <AppSvgIcon name="pelora_point_icon" size={12} />
            {total}
          </span>
        </span>
        <TierCircle tier={next}>{isBeyondAll ? "∞" : nextThreshold}</TierCircle>
      </div>
    </div>
  );
});

const TierCircle = observer(function TierCircle(circle: { tier: PeloraTierLevel; children: ReactNode }) {
  const [rim, middle] = tierProgressColors[circle.tier];
  return (
    <span className={styles.circle} style={{ borderColor: cssColor(rim), backgroundColor: cssColor(middle) }}>
      {circle.children}
    </span>
  );
});

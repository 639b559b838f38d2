import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { trackButtonTap } from "#/analytics/tracking";
import type { BoardingPassCardData } from "#/boarding_pass/rules/pass_card_data";
import { allianceTierImage, allianceTierName } from "#/boarding_pass/rules/pass_tiers";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FallbackSvgImage } from "#/design/base/pictures/fallback_svg_image";
import { FlipCard } from "#/design/cards/motion/flip_card";
import { ownText } from "#/toolkit/own_text";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./boarding_pass_flip_card.module.css";
import { PassBack } from "./pass_back";
import { PassFront } from "./pass_front";

interface Props {
  card: BoardingPassCardData;
  now: number;
}

/** A pass with two sides. While it turns, it takes no taps: two quick ones shall not bring back the side before. */
export const BoardingPassFlipCard = observer(function BoardingPassFlipCard({ card, now }: Props) {
  const [showBack, setShowBack] = useState(false);
  const [readyToFlip, setReadyToFlip] = useState(true);
  const isFirstPicture = useFirstPicture("front");
  const flip = () => {
    if (!readyToFlip) return;
    setReadyToFlip(false);
    setShowBack(!showBack);
    trackButtonTap("Flip Button", "/boarding_pass_detail");
  };
  const side = (content: ReactNode) => (
    <div className={styles.side}>
      <div className={styles.header}>
        <PassHeader card={card} />
        <div className={styles.flip}>
          <TapArea label={ownText`Flip Button`} onTap={flip}>
            <AppSvgIcon name="icon_flip" size={24} color="primary1.base" />
          </TapArea>
        </div>
      </div>
      {content}
    </div>
  );
  return (
    <FlipCard
      showFront={!showBack}
      front={side(<PassFront card={card} now={now} />)}
      rear={!isFirstPicture && side(<PassBack card={card} />)}
      onFlipped={() => setReadyToFlip(true)}
    />
  );
});

const PassHeader = observer(function PassHeader({ card }: { card: BoardingPassCardData }) {
  const { tier, expressLaneLogo, headerColour } = card;
  return (
    <div className={styles.tag} style={{ background: headerColour }}>
      <AppImage
        source={resolveResourcePath(allianceTierImage(tier))}
        label={allianceTierName(tier)}
        height="28px"
      />
      {expressLaneLogo && <FallbackSvgImage url={expressLaneLogo} height="28px" />}
    </div>
  );
});

import { memo, type ReactNode, useEffectEvent, useLayoutEffect, useRef } from "react";
import styles from "./flip_card.module.css";

interface Props {
  showFront: boolean;
  front: ReactNode;
  rear: ReactNode;
  /** The card has turned over and lies still. */
  onFlipped?: () => void;
}

/**
 * A card that turns over when its side changes. It has room for the larger side, so nothing around it moves. Whoever has turned
 * it by a control on it goes on with that of the new side.
 */
export const FlipCard = memo(function FlipCard({ showFront, front, rear, onFlipped }: Props) {
  const card = useRef<HTMLDivElement>(null);
  const turn = useRef({ showFront });
  const finish = useEffectEvent(() => onFlipped?.());

  useLayoutEffect(() => {
    if (turn.current.showFront === showFront) return;
    const thisTurn = { showFront };
    turn.current = thisTurn;
    const hadFocus = card.current?.contains(document.activeElement);
    const animations = [...(card.current?.children ?? [])].flatMap((side) => side.getAnimations());
    void Promise.allSettled(animations.map(({ finished }) => finished)).then(() => {
      if (!card.current || turn.current !== thisTurn) return;
      const { activeElement } = document;
      // Without a motion, the side that has gone still has the focus.
      const isLost = activeElement?.contains(card.current) || activeElement?.closest("[inert]");
      if (hadFocus && isLost) firstControl(card.current)?.focus();
      finish();
    });
  }, [showFront]);

  return (
    <div ref={card} className={styles.card}>
      <div className={styles.side} inert={!showFront}>
        {front}
      </div>
      <div className={styles.side} inert={showFront}>
        {rear}
      </div>
    </div>
  );
});

const firstControl = (card: HTMLElement): HTMLElement | null =>
  card.querySelector(":scope > :not([inert]) :is(a, button, input)");

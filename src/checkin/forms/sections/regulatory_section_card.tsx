import { observer } from "mobx-react-lite";
import { type ReactNode, useRef } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import { FoldingContent } from "#/design/cards/panels/folding_content";
import { ownText } from "#/toolkit/own_text";
import styles from "./regulatory_section_card.module.css";

interface Props {
  title: string;
  /** How the section stands. The colour is a token. */
  tag?: { readonly text: string; readonly color: string } | undefined;
  isExpanded: boolean;
  /** Whether the page opens it by itself. Then it comes into sight, wherever people have saved the section before. */
  opensByItself?: boolean;
  onToggle: () => void;
  /** The button at the end of the content. */
  button?: ReactNode;
  children: ReactNode;
}

/** A section of a passenger's details, to be unfolded. */
export const RegulatorySectionCard = observer(function RegulatorySectionCard(card: Props) {
  const { title, tag, isExpanded, opensByItself, onToggle, button, children } = card;
  const whole = useRef<HTMLElement>(null);
  const show = () => {
    const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
    whole.current?.scrollIntoView({ block: "start", behavior: isCalm ? "instant" : "smooth" });
  };
  return (
    <section ref={whole} className={styles.card} data-open={isExpanded}>
      <h3>
        <button type="button" className={styles.header} aria-expanded={isExpanded} onClick={onToggle}>
          <span className={styles.texts}>
            <span className={styles.title}>{title}</span>
            {tag && (
              <span className={styles.tag} style={{ backgroundColor: cssColor(tag.color) }}>
                {tag.text}
              </span>
            )}
          </span>
          <AppSvgIcon
            name="chevron_down"
            color="primary1.base"
            label={
              isExpanded ? ownText`tap on collapse ${title} section` : ownText`tap on expand ${title} section`
            }
            className={styles.arrow}
          />
        </button>
      </h3>
      <FoldingContent isOpen={isExpanded} onUnfolded={opensByItself ? show : undefined}>
        <div className={styles.content}>
          {children}
          {button && <div className={styles.button}>{button}</div>}
        </div>
      </FoldingContent>
    </section>
  );
});

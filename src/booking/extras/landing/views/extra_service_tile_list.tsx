import { observer } from "mobx-react-lite";
import type { LandingSection, LandingTileCard } from "#/booking/extras/landing/rules/landing_sections";
import { ShimmerList } from "#/design/base/pictures/shimmer_box";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { drawExtraServiceTile } from "./extra_service_tile";
import styles from "./extra_service_tile_list.module.css";

interface Props {
  isLoaded: boolean;
  /** Whether the order is being read or changed. The tiles stay, but nothing can be done with them. */
  isBusy: boolean;
  sections: readonly LandingSection[];
  isFirstPicture: boolean;
  /** The text that says whose bundle still lacks its seat. */
  missingSeat: string | undefined;
  onTileTap: (card: LandingTileCard) => unknown;
  /** Takes back the extras of a category, given by its code. */
  onTileDelete: (category: string) => unknown;
}

/** All kinds of extras, the recommended ones first. */
export const ExtraServiceTileList = observer(function ExtraServiceTileList(list: Props) {
  return (
    <>
      {/* Hidden is quicker than gone: to take it away would hold up the tiles. */}
      {list.isFirstPicture && <div hidden={list.isLoaded}>{SKELETON}</div>}
      {(list.isLoaded || list.isFirstPicture) && (
        <div className={list.isLoaded ? styles.list : styles.ahead} aria-busy={list.isBusy || !list.isLoaded}>
          {list.sections.map(({ title, isHighlighted, cards }) => (
            <section key={title} className={styles.section}>
              <h2>{title}</h2>
              <ul>
                {cards.map((card) => (
                  <li key={card.categoryCode}>
                    {drawExtraServiceTile({
                      card,
                      isHighlighted,
                      notice: card.categoryCode === "SEAT" ? list.missingSeat : undefined,
                      isFirstPicture: list.isFirstPicture,
                      onTap: list.onTileTap,
                      onDelete: list.onTileDelete,
                    })}
                  </li>
                ))}
              </ul>
            </section>
          ))}
          {list.isBusy && <InputBlocker />}
        </div>
      )}
    </>
  );
});

const SECTION = [{ width: "25%", height: 14 }, { height: 114 }, { height: 114 }, { height: 114 }];

const SKELETON = (
  <div className={styles.list} aria-busy>
    <ShimmerList boxes={SECTION} />
    <ShimmerList boxes={SECTION} />
  </div>
);

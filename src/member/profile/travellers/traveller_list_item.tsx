import { observer } from "mobx-react-lite";
import { initialsOfText, shortNameOf } from "#/core/people_names";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { MyTravellersCtrl } from "./my_travellers_ctrl";
import { showTravellerDetails } from "./traveller_details_sheet";
import styles from "./traveller_list_item.module.css";
import { titledNameOf, travellerType } from "./traveller_texts";

export const TravellerListItem = observer(function TravellerListItem(item: {
  traveller: SavedTraveller;
  place: number;
}) {
  const { traveller, place } = item;
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <button
      type="button"
      className={styles.item}
      disabled={traveller.id !== null && travellers.removed === traveller.id}
      onClick={() => showTravellerDetails(travellers, traveller)}
    >
      <span className={styles.initials} data-is-odd={place % 2 === 1} aria-hidden>
        {/* "MA" for Mary Ann Lee: in this list, the airline takes the first two words. */}
        {initialsOfText(shortNameOf(traveller))}
      </span>
      <span className={styles.texts}>
        <span className={styles.name}>{titledNameOf(traveller)}</span>
        <span className={styles.type}>{travellerType(traveller).toLocaleUpperCase()}</span>
      </span>
      <AppSvgIcon name="angle_right" color="primary1.base" label={ownText`Traveller Bottom Sheet`} />
    </button>
  );
});

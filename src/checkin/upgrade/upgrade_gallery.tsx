import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { showUpgradeOffer } from "./upgrade_offer_dialog";

/** The offer that some members see before they check in. */
export default observer(function UpgradeGallery() {
  return <AppSecondaryButton label="Offer an upgrade" onPress={() => showUpgradeOffer(async () => {})} />;
});

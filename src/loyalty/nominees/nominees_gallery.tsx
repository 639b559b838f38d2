import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { AddNomineeCtrl } from "./add_nominee_ctrl";
import { NomineeFormEntry } from "./nominee_form_entry";
import { NomineesCtrl } from "./nominees_ctrl";
import type { Nominee } from "./records/nominees";
import { CardStrip } from "./views/card_strip";
import { NomineeCard, SponsorCard } from "./views/nominee_card";
import { NomineeFormCard } from "./views/nominee_form_card";

const pages = {
  Nominees: "/nominee",
  "Points pool": "/friends_and_family_pool",
  "Add nominees": "/add_nominee",
  "Add to pool": "/add_to_pool_point",
} as const;

const nominee: Nominee = {
  id: "1",
  peloraId: "800391558",
  firstName: "Clémence",
  lastName: "Vidal",
  status: "activated",
  startDate: "2026-02-01",
  endDate: "2029-02-01",
  poolStatus: "no_pool",
};

/** The nominees as the gallery shows them, where nobody needs to have signed in. */
class IdleNomineesCtrl extends NomineesCtrl {
  override onStart(): void {}
}
class IdleAddNomineeCtrl extends AddNomineeCtrl {
  override onStart(): void {}
}

/** Cards of nominees in their states. The pages themselves need a member. */
export default observer(function NomineesGallery() {
  const { scope } = useEntry();
  const [entries] = useState(() => {
    scope.provide(NomineesCtrl, () => new IdleNomineesCtrl());
    scope.provide(AddNomineeCtrl, () => new IdleAddNomineeCtrl());
    const [open, saved] = [new NomineeFormEntry(), new NomineeFormEntry()];
    open.changePool(true);
    open.requestType = "replacement";
    saved.savedIndex = 0;
    saved.newNomineePeloraId = "800391558";
    return [open, saved];
  });
  return (
    <>
      {Object.entries(pages).map(([label, route]) => (
        <AppSecondaryButton key={route} label={label} onPress={() => appNavigator.open(route, {})} />
      ))}
      <CardStrip label="Nominees">
        <NomineeCard nominee={nominee} />
        <NomineeCard nominee={{ ...nominee, status: "deactivated", poolStatus: "has_pool" }} />
        <SponsorCard sponsor={{ ...nominee, firstName: "Wilhelmina-Alexandra", startDate: "soon" }} />
      </CardStrip>
      {entries.map((entry) => (
        <NomineeFormCard key={entry.id} entry={entry} />
      ))}
    </>
  );
});

import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { checkInRetrieval } from "#/checkin/start/current_check_in";
import { placeOfPeople } from "#/checkin/start/place_of_people";
import { reportFailure } from "#/core/http/api_error";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { getMemberFeature } from "#/member/features/member_feature";
import { onSignedOut } from "#/member/session/session_events";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import { searchUpgradeOffers } from "./upgrade_call";
import { showUpgradeOffer } from "./upgrade_offer_dialog";

/** The bookings for which people have said no in this run. Nobody asks them again. */
const declined = new Set<string>();
onSignedOut(() => declined.clear());

/** Offers some members another cabin. Whatever isn't an offer leads on to check-in at once, and so does a failure. */
export async function offerUpgrade(
  reference: string,
  lastName: string,
  goOn: () => Promise<void>,
): Promise<void> {
  if (!getMemberFeature("check_in_zq_upgrade") || declined.has(reference)) return goOn();
  const isStillHere = placeOfPeople();
  const search = await searchWhilePeopleWait(reference, lastName);
  if (!search || !isStillHere()) return;
  const { link } = search;
  if (!link) return goOn();
  const isAccepted = await showUpgradeOffer(() => {
    declined.add(reference);
    return goOn();
  });
  if (!isAccepted) return;
  const retrieval = checkInRetrieval();
  retrieval.errorMessage = "";
  retrieval.errorCode = "";
  await openInCustomTab(link);
}

interface Search {
  readonly link: string | undefined;
}

/**
 * Searches for an offer while people wait. Nothing when they have gone back meanwhile: they don't want to check in any more.
 */
async function searchWhilePeopleWait(reference: string, lastName: string): Promise<Search | undefined> {
  const abort = new AbortController();
  const search = searchUpgradeOffers(reference, lastName, abort.signal).then(
    (link): Search => ({ link }),
    (error: unknown): Search => {
      reportFailure(error);
      return { link: undefined };
    },
  );
  const found = await showDialog<Search>((close) => <Waiting search={search} onEnd={close} />, {
    label: translate("loading_label"),
    fillsScreen: true,
  });
  abort.abort();
  return found;
}

const Waiting = observer(function Waiting({
  search,
  onEnd,
}: {
  search: Promise<Search>;
  onEnd: (search: Search) => void;
}) {
  useEffect(() => void search.then(onEnd), [search, onEnd]);
  return <LoadingOverlay />;
});

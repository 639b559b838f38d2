import { appScope } from "#/toolkit/scope";
import { CheckInFormCtrl } from "./check_in_form_ctrl";
import { CheckInRetrievalCtrl } from "./check_in_retrieval_ctrl";

/** The retrieval of the whole run: a check-in that began on another page tells its failure on the tab. */
export function checkInRetrieval(): CheckInRetrievalCtrl {
  appScope.provide(CheckInRetrievalCtrl, () => new CheckInRetrievalCtrl(checkInForm()));
  return appScope.find(CheckInRetrievalCtrl);
}

/** What stands in the form of the tab, which may not have been opened yet. */
export function checkInForm(): CheckInFormCtrl {
  appScope.provide(CheckInFormCtrl, () => new CheckInFormCtrl());
  return appScope.find(CheckInFormCtrl);
}

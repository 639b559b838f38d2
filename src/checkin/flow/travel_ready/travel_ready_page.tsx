import { observer } from "mobx-react-lite";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { TravelReadyCtrl } from "./travel_ready_ctrl";

export const provide: Provide<"/travel_ready"> = (scope, args) =>
  scope.provide(TravelReadyCtrl, () => new TravelReadyCtrl(args));

/** The page on the way to an online check. It shows nothing: it only leads on. */
export default observer(function TravelReadyPage() {
  useCtrl(TravelReadyCtrl);
  return null;
});

import { observer } from "mobx-react-lite";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { PreLaunchCtrl } from "./pre_launch_ctrl";

export const provide: Provide<"/pre_launch"> = (scope, { nextRoute }) =>
  scope.provide(PreLaunchCtrl, () => new PreLaunchCtrl(nextRoute));

/** The page of the first moments, which nobody sees: the launch screen lies above. */
export default observer(function PreLaunchPage() {
  useCtrl(PreLaunchCtrl);
  return null;
});

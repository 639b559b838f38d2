import { observer } from "mobx-react-lite";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { useUnsaved } from "#/design/forms/unsaved";
import { useCtrl } from "#/toolkit/entry_context";
import { MyTravellersBody } from "./my_travellers_body";
import { MyTravellersCtrl } from "./my_travellers_ctrl";

/** The member's travellers, the same as on their own page, beside the member's other details. */
export const MyTravellersTab = observer(function MyTravellersTab() {
  const travellers = useCtrl(MyTravellersCtrl);
  useUnsaved(() => travellers.hasChanged);
  return (
    <RefreshableView onRefresh={() => travellers.loadTravellers()}>
      <MyTravellersBody />
    </RefreshableView>
  );
});

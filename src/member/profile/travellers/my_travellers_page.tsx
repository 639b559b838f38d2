import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useUnsaved } from "#/design/forms/unsaved";
import { MemberPage } from "#/member/upkeep/member_page";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { MyTravellersBody } from "./my_travellers_body";
import { MyTravellersCtrl } from "./my_travellers_ctrl";

export const provide: Provide<"/my_travellers"> = (scope) =>
  scope.provide(MyTravellersCtrl, () => new MyTravellersCtrl());

export default observer(function MyTravellersPage() {
  const travellers = useCtrl(MyTravellersCtrl);
  useUnsaved(() => travellers.hasChanged);
  const add = (
    <TapArea label={ownText`Add traveller`} onTap={() => travellers.startAdding()}>
      <AppSvgIcon name="icon_add" color="neutral1.base" />
    </TapArea>
  );
  return (
    <MemberPage
      title={translate("my_travellers_title_name")}
      trailing={travellers.canAdd && add}
      onRefresh={() => travellers.loadTravellers()}
    >
      <MyTravellersBody />
    </MemberPage>
  );
});

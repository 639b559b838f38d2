import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { MemberPage } from "#/member/upkeep/member_page";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { ConsentsBody } from "./consents_body";
import { ConsentsCtrl } from "./consents_ctrl";

export const provide: Provide<"/consents"> = (scope) => scope.provide(ConsentsCtrl, () => new ConsentsCtrl());

export default observer(function ConsentsPage() {
  const consents = useCtrl(ConsentsCtrl);
  useEffect(() => afterPicture(() => void consents.begin()), [consents]);
  return (
    <MemberPage title={translate("consents_title")}>
      <ConsentsBody />
    </MemberPage>
  );
});

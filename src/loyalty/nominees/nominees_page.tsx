import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { NomineesCtrl } from "./nominees_ctrl";
import { NomineesSection } from "./views/nominees_section";
import { SponsorsSection } from "./views/sponsors_section";

export const provide: Provide<"/nominee"> = (scope) => scope.provide(NomineesCtrl, () => new NomineesCtrl());

export default observer(function NomineesPage() {
  const nominees = useCtrl(NomineesCtrl);
  return (
    <AppPage title={translate("nominee_title")} onRefresh={() => nominees.loadAll()}>
      <NomineesSection />
      <SponsorsSection />
    </AppPage>
  );
});

import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";

/** A page that says that these phones have no such wallet, so that there is nothing to try out. */
export default observer(function GoogleWalletPage() {
  return <AppPage title="Google Wallet Example" />;
});

import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";

/** These phones have no such wallet, so there is nothing to try out. */
export default observer(function GoogleWalletPage() {
  return <AppPage title="Google Wallet Example" />;
});

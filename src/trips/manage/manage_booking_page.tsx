import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { WebViewLoading } from "#/web/view/web_view_loading";
import { ManageBookingCtrl } from "./manage_booking_ctrl";

export const provide: Provide<"/manage_booking"> = (scope, args) =>
  scope.provide(ManageBookingCtrl, () => new ManageBookingCtrl(args));

/** The page shown until it is known where the web site has the booking. The web view takes its place. */
export default observer(function ManageBookingPage() {
  const page = useCtrl(ManageBookingCtrl);
  const { title } = page;
  return (
    <AppPage
      title={title}
      leading={null}
      trailing={<ToolbarCloseButton label={ownText`close pre-${title}`} />}
      selfScrolling
    >
      <section aria-label={ownText`back from pre-${title}`} style={{ blockSize: "100%" }}>
        <WebViewLoading isBookingFlow={false} />
      </section>
    </AppPage>
  );
});

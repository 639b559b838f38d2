import { observer } from "mobx-react-lite";
import { AppToolbar } from "../../../design/base/bars/app_toolbar";
import { ToolbarBackButton } from "../../../design/base/bars/toolbar_back_button";
import { NoticeBox } from "../../../design/base/notices/notice_box";
import { NoticeType } from "../../../design/base/notices/notice_frame";
import { useCtrl } from "../../../toolkit/entry_context";
import type { Provide } from "../../../toolkit/routes";
import { isSignedIn } from "../signed_in";
import { LoginCtrl } from "./login_ctrl";
import styles from "./login_page.module.css";
import { MemberChoice } from "./member_choice";
import { MemberOverview } from "./member_overview";
import { StoredTrips } from "./stored_trips";
import { StoredTripsCtrl } from "./stored_trips_ctrl";

export const provide: Provide<"/login"> = (scope) => {
  scope.provide(LoginCtrl, () => new LoginCtrl());
  scope.provide(StoredTripsCtrl, () => new StoredTripsCtrl());
};

/** Stands in for the hosted sign-in, and shows what the app knows of the member. */
export default observer(function LoginPage() {
  const { failure } = useCtrl(LoginCtrl);
  const title = isSignedIn() ? "Signed in" : "Sign in as";
  return (
    <>
      <AppToolbar title={title} leading={<ToolbarBackButton title={title} />} />
      <div className={styles.page}>
        {failure && <NoticeBox type={NoticeType.error} message={failure} />}
        {isSignedIn() ? <MemberOverview /> : <MemberChoice />}
        <StoredTrips />
      </div>
    </>
  );
});

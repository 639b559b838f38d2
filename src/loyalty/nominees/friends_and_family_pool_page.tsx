import { observer } from "mobx-react-lite";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { Lockable } from "#/design/forms/waiting/lockable";
import { isMemberAdult } from "#/member/features/member_age";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { PointsPoolCtrl } from "./points_pool_ctrl";
import { AddButton } from "./views/add_button";
import { LoadAgain } from "./views/load_again";
import { PoolDetailsPlaceholder, PoolDetailsSection } from "./views/pool_details_section";
import { PoolTermsSection } from "./views/pool_terms_section";
import styles from "./views/section.module.css";

export const provide: Provide<"/friends_and_family_pool"> = (scope) =>
  scope.provide(PointsPoolCtrl, () => new PointsPoolCtrl());

export default observer(function FriendsAndFamilyPoolPage() {
  return (
    <AppPage title={translate("pool_point_title")}>
      <section className={styles.section}>
        <div className={styles.inset}>
          <h2 className={styles.heading}>{translate("pool_point_header")}</h2>
        </div>
        {isMemberAdult() ? (
          <Pool />
        ) : (
          <div className={styles.inset}>
            <NoticeFrame type="error">{translate("pool_point_age_eligible")}</NoticeFrame>
          </div>
        )}
        <div className={styles.inset}>
          <PoolTermsSection />
        </div>
      </section>
    </AppPage>
  );
});

const Pool = observer(function Pool() {
  const pool = useCtrl(PointsPoolCtrl);
  const { isKnown, running, contributors } = pool;
  const description = <p>{translate("pool_point_desc")}</p>;
  if (contributors.length) {
    return (
      <>
        <div className={styles.inset}>{description}</div>
        {pool.record.isOutdated && (
          <div className={styles.inset}>
            <OutdatedNotice record={pool.record} />
          </div>
        )}
        <Lockable isLocked={running > 0}>
          <PoolDetailsSection />
        </Lockable>
      </>
    );
  }
  return (
    <div className={styles.inset}>
      {description}
      {isKnown && (
        <>
          <NoticeFrame type="info">{translate("pool_point_empty")}</NoticeFrame>
          <AddButton label="nominee_add_nominee" onPress={() => pool.addContributor()} />
        </>
      )}
      {!isKnown && (running ? <PoolDetailsPlaceholder /> : <LoadAgain onRetry={() => pool.loadPool()} />)}
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { LinkedText } from "#/design/base/texts/linked_text";
import { Lockable } from "#/design/forms/waiting/lockable";
import { NomineesCtrl } from "#/loyalty/nominees/nominees_ctrl";
import { isMemberAdult } from "#/member/features/member_age";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { AddButton } from "./add_button";
import { CardStrip, CardStripPlaceholder } from "./card_strip";
import { LoadAgain } from "./load_again";
import { NomineeCard } from "./nominee_card";
import styles from "./section.module.css";

/** Whom the member has named. */
export const NomineesSection = observer(function NomineesSection() {
  const nominees = useCtrl(NomineesCtrl);
  const isEligible = isMemberAdult();
  return (
    <section className={styles.section}>
      <div className={styles.inset}>
        <p>{translate("nominee_first")}</p>
        <h2 className={styles.heading}>
          {translate("nominee_header")} <Count isEligible={isEligible} />
        </h2>
        {isEligible ? (
          <Introduction />
        ) : (
          <NoticeFrame type="error">{translate("nominee_not_eligible")}</NoticeFrame>
        )}
      </div>
      {isEligible && (
        <>
          <Nominees />
          <div className={styles.inset}>
            <AddButton label="nominee_add_nominee" onPress={() => nominees.addNominee()} />
          </div>
        </>
      )}
    </section>
  );
});

const Count = observer(function Count({ isEligible }: { isEligible: boolean }) {
  const { nominees, config, running } = useCtrl(NomineesCtrl);
  if (isEligible && running > 0 && !(nominees && config))
    return <ShimmerBox width={35} height={28} radius={20} />;
  if (!nominees) return null;
  return (
    <span className={styles.count}>
      ({nominees.length}
      {config?.maxNominees !== undefined && `/${config.maxNominees}`})
    </span>
  );
});

const Introduction = observer(function Introduction() {
  const nominees = useCtrl(NomineesCtrl);
  const { config } = nominees;
  const terms = {
    key: "here",
    text: translate("nominee_three_here"),
    style: { type: "b2bk", color: "primary1.light" },
    onTap: () => nominees.openTerms(),
  };
  return (
    <>
      <p>{translate("nominee_two")}</p>
      {config?.tncUrl && (
        <LinkedText
          text={
            config.maxNominees === undefined
              ? translate("nominee_terms")
              : translate("nominee_three", { max: config.maxNominees })
          }
          spans={[terms]}
          style={{ type: "b2bk", color: "primary2.base" }}
        />
      )}
    </>
  );
});

const Nominees = observer(function Nominees() {
  const ctrl = useCtrl(NomineesCtrl);
  const { nominees, running } = ctrl;
  if (!nominees) {
    if (running) return <CardStripPlaceholder />;
    return (
      <div className={styles.inset}>
        <LoadAgain onRetry={() => ctrl.loadAll()} />
      </div>
    );
  }
  if (!nominees.length) {
    const banner = resolveResourcePath("nominee_add_nominee_banner.webp");
    return <img className={styles.banner} src={banner} alt="" width={150} height={150} />;
  }
  return (
    <>
      {ctrl.record.isOutdated && (
        <div className={styles.inset}>
          <OutdatedNotice record={ctrl.record} />
        </div>
      )}
      <Lockable isLocked={running > 0}>
        <CardStrip label={translate("nominee_header")}>
          {nominees.map((nominee, place) => (
            <NomineeCard key={nominee.id ?? place} nominee={nominee} />
          ))}
        </CardStrip>
      </Lockable>
    </>
  );
});

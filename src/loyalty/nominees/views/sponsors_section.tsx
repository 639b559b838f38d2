import { observer } from "mobx-react-lite";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { NomineesCtrl } from "#/loyalty/nominees/nominees_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { CardStrip, CardStripPlaceholder } from "./card_strip";
import { LoadAgain } from "./load_again";
import { SponsorCard } from "./nominee_card";
import styles from "./section.module.css";

/** Who has named the member. */
export const SponsorsSection = observer(function SponsorsSection() {
  return (
    <section className={styles.section}>
      <div className={styles.inset}>
        <h2 className={styles.heading}>{translate("nominee_sponsor_header")}</h2>
      </div>
      <Sponsors />
    </section>
  );
});

const Sponsors = observer(function Sponsors() {
  const ctrl = useCtrl(NomineesCtrl);
  const { sponsors, running } = ctrl;
  if (!sponsors && running) return <CardStripPlaceholder />;
  if (!sponsors?.length) {
    return (
      <div className={styles.inset}>
        {sponsors ? (
          <>
            <p>{translate("nominee_sponsor_empty_desc")}</p>
            <NoticeFrame type="info">{translate("nominee_sponsor_empty")}</NoticeFrame>
          </>
        ) : (
          <LoadAgain onRetry={() => ctrl.loadAll()} />
        )}
      </div>
    );
  }
  return (
    <>
      <div className={styles.inset}>
        <p>{translate("nominee_sponsors_desc")}</p>
      </div>
      <CardStrip label={translate("nominee_sponsor_header")}>
        {sponsors.map((sponsor, place) => (
          <SponsorCard key={sponsor.id ?? place} sponsor={sponsor} />
        ))}
      </CardStrip>
    </>
  );
});

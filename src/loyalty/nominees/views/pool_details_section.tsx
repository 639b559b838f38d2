import { observer } from "mobx-react-lite";
import { useId } from "react";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { PointsPoolCtrl } from "#/loyalty/nominees/points_pool_ctrl";
import type { PoolContributor } from "#/loyalty/nominees/records/points_pool";
import { contributorBadge, validityText } from "#/loyalty/nominees/rules/nominee_status";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { CardStrip } from "./card_strip";
import { CardFact, MemberCard } from "./member_card";
import { sentRelationshipText } from "./pool_choices";
import styles from "./pool_details_section.module.css";
import section from "./section.module.css";

const DATES = "d/M/yyyy";

/** How many members can give to a pool. */
const MOST_CONTRIBUTORS = 8;

/** The pool and all who give to it. */
export const PoolDetailsSection = observer(function PoolDetailsSection() {
  const ctrl = useCtrl(PointsPoolCtrl);
  const { contributors, isBeneficiary } = ctrl;
  const { name, startDate, endDate, beneficiary, size } = ctrl.pool?.pool ?? {};
  return (
    <div className={styles.details}>
      <div className={section.inset}>
        <Detail label="pool_point_name" value={name} />
        <div className={styles.pair}>
          <Detail label="pool_point_start_date" value={formatParsedDateText(startDate, DATES)} />
          <Detail label="pool_point_end_date" value={formatParsedDateText(endDate, DATES)} />
        </div>
        <Detail label="pool_point_beneficiary_id" value={beneficiary?.id} />
        <Detail label="pool_point_size" value={size?.toString()} />
        <div className={styles.header}>
          <h2 className={section.heading}>
            {translate("pool_point_contributor_label")}{" "}
            <span className={section.count}>
              ({contributors.length}/{MOST_CONTRIBUTORS})
            </span>
          </h2>
          {isBeneficiary && <DeletePool />}
        </div>
      </div>
      <CardStrip label={translate("pool_point_contributor_label")}>
        {contributors.map((contributor, place) => (
          <ContributorCard key={contributor.id ?? place} contributor={contributor} />
        ))}
      </CardStrip>
      {isBeneficiary && (
        <div className={`${section.inset} ${section.add}`}>
          <AppSecondaryButton
            label={translate("pool_point_contributor_add")}
            leadingIcon={<AppSvgIcon name="add_blue" size={18} color="primary1.base" />}
            padding="15px"
            onPress={() => ctrl.addContributor()}
          />
        </div>
      )}
    </div>
  );
});

/** A fact about the pool, which can be read and copied. */
const Detail = observer(function Detail({
  label,
  value = "",
}: {
  label: string;
  value?: string | undefined;
}) {
  return <FormTextField hint={translate(label)} value={value} readOnly validate={false} />;
});

const DeletePool = observer(function DeletePool() {
  const pool = useCtrl(PointsPoolCtrl);
  const label = translate("pool_point_delete_pool");
  return (
    <TapArea label={ownText`delete ${label}`} onTap={() => pool.deletePool()}>
      <span className={styles.delete}>
        <AppSvgIcon name="trash_can" size={20} color="semantic4.base" />
        {label}
      </span>
    </TapArea>
  );
});

const ContributorCard = observer(function ContributorCard({ contributor }: { contributor: PoolContributor }) {
  const pool = useCtrl(PointsPoolCtrl);
  const { id = "", status, relationship, contribution } = contributor;
  const name = useId();
  return (
    <MemberCard
      label={id}
      badge={contributorBadge(status)}
      action={
        pool.canRemove(contributor) && (
          <TapArea
            label={translate("pool_point_remove_pool_alert")}
            describedBy={name}
            onTap={() => pool.removeContributor(contributor)}
          >
            <span className={styles.remove}>
              <AppSvgIcon
                name={pool.isBeneficiary ? "delete_contributor" : "leave_contirbutor"}
                size={20}
                color="semantic4.base"
              />
            </span>
          </TapArea>
        )
      }
      footer={validityText(contributor, DATES)}
      footerColor="primary1.light"
    >
      <CardFact label={translate("pool_point_contributor_id")} isWide>
        <span id={name}>{id}</span>
      </CardFact>
      <CardFact label={translate("pool_point_contributor_relationship")}>
        {sentRelationshipText(relationship)}
      </CardFact>
      <CardFact label={translate("pool_point_contributor_contribution")}>{contribution?.percentage}</CardFact>
    </MemberCard>
  );
});

/** A placeholder with the shape of the fields and the cards. */
export const PoolDetailsPlaceholder = observer(function PoolDetailsPlaceholder() {
  return (
    <>
      {["name", "dates", "beneficiary", "size"].map((field) => (
        <ShimmerBox key={field} height={64} radius={15} />
      ))}
      <ShimmerBox height={207} radius={12} />
    </>
  );
});

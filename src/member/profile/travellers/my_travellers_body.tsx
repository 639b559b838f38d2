import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { BulletList } from "#/design/base/texts/bullet_list";
import { LinkedText } from "#/design/base/texts/linked_text";
import { PELORA_SITE } from "#/member/profile/shared/pelora_site";
import { useFreshStart } from "#/member/profile/shared/use_fresh_start";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import styles from "./my_travellers_body.module.css";
import { MOST_TRAVELLERS, MyTravellersCtrl } from "./my_travellers_ctrl";
import { TravellerForm } from "./traveller_form";
import { TravellerListItem } from "./traveller_list_item";

/** The list of travellers, or the form for one of them. */
export const MyTravellersBody = observer(function MyTravellersBody() {
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <div ref={useFreshStart(travellers.entries)} className={styles.body}>
      {travellers.entries ? <TravellerForm key={travellers.edited?.id ?? "new"} /> : <TravellerList />}
    </div>
  );
});

const TravellerList = observer(function TravellerList() {
  const travellers = useCtrl(MyTravellersCtrl);
  const { travellers: known, count, isWaiting } = travellers;
  return (
    <>
      <Heading />
      <OutdatedNotice record={travellers.record} />
      {isWaiting && <Placeholder />}
      {known?.length === 0 && (
        <div className={styles.empty}>
          <img
            src={resolveResourcePath("my_travellers.svg")}
            alt={ownText`travellers`}
            width={130}
            height={130}
          />
          <h3>{translate("my_travellers_no_traveller")}</h3>
          <p>{translate("my_travellers_add_traveller_description")}</p>
          <AddTravellerButton />
        </div>
      )}
      {count > 0 && (
        <>
          <ul className={styles.list}>
            {known?.map((traveller, place) => (
              <li key={traveller.id ?? place}>
                <TravellerListItem traveller={traveller} place={place} />
              </li>
            ))}
          </ul>
          {count < MOST_TRAVELLERS && <AddTravellerButton />}
        </>
      )}
      <TravellerKeynotes />
    </>
  );
});

const Heading = observer(function Heading() {
  const { travellers, isWaiting } = useCtrl(MyTravellersCtrl);
  return (
    <header className={styles.heading}>
      <h2>
        {translate("my_travellers_title_name")}{" "}
        {isWaiting && <ShimmerBox width={48} height={24} radius={12} />}
        {travellers && (
          <span className={styles.count}>
            ({travellers.length}/{MOST_TRAVELLERS})
          </span>
        )}
      </h2>
      <p>{translate("my_travellers_you_can")}</p>
    </header>
  );
});

const Placeholder = observer(function Placeholder() {
  return (
    <div className={styles.list}>
      {Array.from({ length: MOST_TRAVELLERS }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
        <ShimmerBox key={place} height={80} radius={12} />
      ))}
    </div>
  );
});

const AddTravellerButton = observer(function AddTravellerButton() {
  const travellers = useCtrl(MyTravellersCtrl);
  return (
    <div className={styles.add}>
      <AppSecondaryButton
        label={translate("my_travellers_add_traveller")}
        leadingIcon={<AppSvgIcon name="add_blue" color="primary1.base" />}
        padding="12px"
        onPress={() => travellers.startAdding()}
      />
    </div>
  );
});

const TravellerKeynotes = observer(function TravellerKeynotes() {
  const terms = {
    key: "tnc",
    text: translate("my_travellers_tnc"),
    style: { type: "b2b", color: "primary1.light" },
    onTap: () => openInCustomTab(`${PELORA_SITE}/pelora/about-pelora/terms-conditions.html`),
  };
  return (
    <div className={styles.keynotes}>
      <NoticeFrame type="info">
        <BulletList
          title={translate("my_travellers_keynote_title")}
          bulletStyle={{ type: "b2b", color: "primary2.base" }}
          lines={[
            translate("my_travellers_keynote_one"),
            translate("my_travellers_keynote_two"),
            translate("my_travellers_keynote_three"),
            <LinkedText key="terms" text={translate("my_travellers_keynote_four")} spans={[terms]} />,
          ]}
        />
      </NoticeFrame>
    </div>
  );
});

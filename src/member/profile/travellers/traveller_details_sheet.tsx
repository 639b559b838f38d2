import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { formatFormDate } from "#/core/dates/form_dates";
import { shortNameOf } from "#/core/people_names";
import { TapArea } from "#/design/base/buttons/tap_area";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { LabelValueColumn } from "#/design/cards/content/label_value_column";
import { airlineName, countryName } from "#/member/profile/shared/form_lists";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import type { MyTravellersCtrl } from "./my_travellers_ctrl";
import styles from "./traveller_details_sheet.module.css";
import { titledNameOf, travellerType } from "./traveller_texts";

interface Props {
  travellers: MyTravellersCtrl;
  traveller: SavedTraveller;
}

/** All that is known of a traveller, with the ways to change that. */
export const showTravellerDetails = (
  travellers: MyTravellersCtrl,
  traveller: SavedTraveller,
): Promise<unknown> =>
  showSheet<never>(
    (close) => (
      <BottomSheetPanel
        header={<SheetHandle label={ownText`back from ${shortNameOf(traveller)} traveller`} />}
      >
        <TravellerDetailsSheet travellers={travellers} traveller={traveller} onClose={() => close()} />
      </BottomSheetPanel>
    ),
    { height: 0.8 },
  );

const TravellerDetailsSheet = observer(function TravellerDetailsSheet(
  sheet: Props & { onClose: () => void },
) {
  const { travellers, traveller, onClose } = sheet;
  const { lists } = travellers;
  const { passportIssuingCountry, nationality, frequentFlyerAirlineCode } = traveller;
  return (
    <div className={styles.details}>
      <header>
        <h2 id={useTitleId()}>{titledNameOf(traveller)}</h2>
        <TapArea
          onTap={() => {
            travellers.startEditing(traveller);
            onClose();
          }}
        >
          <span className={styles.edit}>{translate("my_travellers_edit")}</span>
        </TapArea>
      </header>
      <div className={styles.card}>
        <Group title="profile">
          <Detail label="date_of_birth" value={formatFormDate(traveller.dateOfBirth, "dd MMM yyyy")} />
          <Detail label="travellers_type" value={travellerType(traveller)} />
        </Group>
        <Group title="travel_document">
          <Detail label="passport" value={traveller.passportNumber} />
          <Detail label="expiry_date" value={formatFormDate(traveller.passportExpiry, "dd MMM yyyy")} />
          <Detail label="passport_issuing_country" value={countryName(lists, passportIssuingCountry ?? "")} />
          <Detail label="nationality" value={countryName(lists, nationality ?? "")} />
        </Group>
        <Group title="frequent_flyer_programme">
          <Detail label="airline" value={airlineName(lists, frequentFlyerAirlineCode ?? "")} />
          <Detail label="membership_number" value={traveller.frequentFlyerNumber} />
        </Group>
      </div>
      <TapArea
        onTap={async () => {
          if (await travellers.remove(traveller)) onClose();
        }}
      >
        <span className={styles.remove}>{translate("my_travellers_remove_traveller")}</span>
      </TapArea>
    </div>
  );
});

/** Some details under a title. `title` and `label` are the last parts of their keys. */
const Group = observer(function Group({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section>
      <h3>{translate(`my_travellers_${title}`)}</h3>
      <div className={styles.pairs}>{children}</div>
    </section>
  );
});

const Detail = observer(function Detail({ label, value }: { label: string; value: string | null }) {
  return (
    <LabelValueColumn
      label={translate(`my_travellers_${label}`)}
      labelStyle={{ type: "b3bk", color: "neutral2.dark" }}
      value={value ?? ""}
      valueStyle={{ type: "b2", color: "primary2.base" }}
    />
  );
});

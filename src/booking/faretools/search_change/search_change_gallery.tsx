import { observer } from "mobx-react-lite";
import { useState } from "react";
import { CabinClass } from "#/travel/lists/cabins";
import { TripType } from "#/travel/lists/trip_types";
import { ModifySearchCtrl } from "./modify_search_ctrl";
import { TripTypeSearchForm } from "./modify_search_sheet";

const anyone = { isEditable: true, attributes: { paxTypes: [] } };
const panels = {
  "everything can be changed": {
    ond: { isEditable: true },
    passenger: anyone,
    promoCode: { shouldDisplay: true, isEditable: true },
  },
  "only the dates can": { promoCode: { shouldDisplay: true } },
};

const openForm = (inputFields: (typeof panels)[keyof typeof panels]): ModifySearchCtrl =>
  new ModifySearchCtrl(
    {
      tripType: TripType.roundTrip,
      airports: [
        { airportCode: "QVZ", city: "Kelvara", countryName: "Dovrania" },
        { airportCode: "LHR", city: "London", countryName: "United Kingdom" },
      ],
      dates: ["2027-03-10", "2027-03-17"],
      paxAndCabin: { passenger: { ADT: 2, C15: 1 }, cabinClass: CabinClass.economy },
      promotionCode: "SAVE20",
    },
    { modifySearchPanel: { isEnabled: true, inputFields } },
    "/gallery",
  );

/** The forms for changing a search, as the airline may allow it. Without rules for them, teenagers can't stay. */
export default observer(function SearchChangeGallery() {
  const [forms] = useState(() =>
    Object.entries(panels).map(([name, panel]) => [name, openForm(panel)] as const),
  );
  return forms.map(([name, search], place) => (
    <section key={name}>
      <h2>{name}</h2>
      <TripTypeSearchForm search={search} tripType={place ? TripType.oneWay : TripType.roundTrip} />
    </section>
  ));
});

import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { shortNameOf } from "#/core/people_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { RegulatorySectionForm } from "./sections/regulatory_section_form";
import { TravelDocumentsGalleryCtrl } from "./travel_documents_example";

/** What the authorities ask of the travellers in a booking, and how the airline reaches them. */
export default observer(function TravelDocumentsGallery() {
  const [ctrl] = useState(() => new TravelDocumentsGalleryCtrl());
  useEffect(() => {
    const visit = new AbortController();
    void ctrl.retrieve(visit.signal);
    return () => visit.abort();
  }, [ctrl]);
  return (
    <>
      <FormTextField
        hint="Booking reference"
        value={ctrl.reference}
        onChanged={(text) => {
          ctrl.reference = text;
        }}
        upperCase
      />
      <FormTextField
        hint="Last name"
        value={ctrl.lastName}
        onChanged={(text) => {
          ctrl.lastName = text;
        }}
      />
      <AppSecondaryButton label="Retrieve" onPress={() => ctrl.retrieve()} />
      {ctrl.failure && <p role="alert">{ctrl.failure}</p>}
      {ctrl.isLoading && <LoadingAnimationView size={60} />}
      {ctrl.traveller ? <Sections ctrl={ctrl} /> : <Travellers ctrl={ctrl} />}
    </>
  );
});

interface Props {
  ctrl: TravelDocumentsGalleryCtrl;
}

const Travellers = observer(function Travellers({ ctrl }: Props) {
  return ctrl.journey?.travelers.map((traveller) => {
    const name = shortNameOf(traveller.name);
    return (
      <section key={traveller.id}>
        <h2>{name}</h2>
        <AppButton label={`Documents of ${name}`} onPress={() => ctrl.openSections(traveller)} />
        <AppSecondaryButton label={`Contacts of ${name}`} onPress={() => ctrl.openContacts(traveller)} />
      </section>
    );
  });
});

const Sections = observer(function Sections({ ctrl }: Props) {
  const current = ctrl.sections.find(({ isComplete }) => !isComplete);
  return (
    <>
      <h2>{shortNameOf(ctrl.traveller?.name)}</h2>
      {ctrl.sections.map((section) => (
        <RegulatorySectionForm
          key={section.name}
          form={section}
          initiallyExpanded={section === current}
          hasOtherNationality={ctrl.hasOtherNationality}
        />
      ))}
      <AppSecondaryButton
        label="All travellers"
        onPress={() => {
          ctrl.traveller = undefined;
        }}
      />
    </>
  );
});

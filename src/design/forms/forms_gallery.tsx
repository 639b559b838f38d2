import { observer } from "mobx-react-lite";
import { useState } from "react";
import { formatGroupedNumber } from "#/core/number_texts";
import { settings } from "#/core/settings";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AmountSlider } from "./fields/amount_slider";
import { CheckRow } from "./fields/check_row";
import { DropdownSelector } from "./fields/dropdown_selector";
import { FormTextField } from "./fields/form_text_field";
import { SelectorField } from "./fields/selector_field";
import { ToggleSwitch } from "./fields/toggle_switch";
import styles from "./forms_gallery.module.css";
import { showOptionSheet } from "./lists/show_option_sheet";
import { BookingLoadingView } from "./waiting/booking_loading_view";
import { BottomActionButton } from "./waiting/bottom_action_button";
import { BusyActionWrapper } from "./waiting/busy_action_wrapper";
import { InputBlocker } from "./waiting/input_blocker";

const stops = ["Any number of stops", "Non-stop", "One stop at most, with no change of airport", "Two stops"];
const seats = ["Window", "Aisle", "Middle", "Near the front", "Near an exit", "Beside my companions", "Any"];
const pointsText = (amount: number) => `${formatGroupedNumber(0, amount)} points`;
const soon = () => new Promise((done) => setTimeout(done, 2000));

/** Single controls in their states. */
export default observer(function FormsGallery() {
  const [stop, setStop] = useState("");
  const [seat, setSeat] = useState<string>();
  const [ticked, setTicked] = useState(false);
  const [day, setDay] = useState("Morning");
  const [points, setPoints] = useState(12_000);
  const [budget, setBudget] = useState(30_000);
  const [query, setQuery] = useState("");
  const [working, setWorking] = useState(false);
  const [loading, setLoading] = useState<string>();

  const chooseSeat = async () => {
    const optionOf = (item: string) => ({ id: item, label: item });
    const chosen = await showOptionSheet({ title: "Seat", items: seats, optionOf, selected: seat });
    setSeat(chosen ?? seat);
  };
  const work = async () => {
    setWorking(true);
    await soon();
    setWorking(false);
  };
  const load = async (imageUrl: string) => {
    setLoading(imageUrl);
    await soon();
    setLoading(undefined);
  };

  return (
    <div className={styles.form}>
      <h2>One of a few</h2>
      <div className={styles.pair}>
        {["Outbound", "Return"].map((label) => (
          <DropdownSelector
            key={label}
            label={label}
            entries={stops}
            value={stop}
            onSelected={setStop}
            labelOf={(entry) => entry}
          />
        ))}
      </div>
      <SelectorField label="Seat" value={seat} showLabel onTap={chooseSeat} />
      <SelectorField label="Seat" value={seat} onTap={chooseSeat} />
      <h2>Yes or no</h2>
      <div className={styles.row}>
        <ToggleSwitch initialValue onChanged={() => {}} />
        <ToggleSwitch initialValue={false} onChanged={() => {}} />
        <ToggleSwitch initialValue />
        <CheckRow value={ticked} onChanged={setTicked} name="Add to my trip" />
        <CheckRow value={false} onChanged={setTicked} name="Can't be added" disabled />
      </div>
      <div className={styles.row} role="radiogroup" aria-label="Part of the day">
        {["Morning", "Evening"].map((part) => (
          <CheckRow
            key={part}
            group="part"
            label={part}
            value={part === day}
            onChanged={() => setDay(part)}
          />
        ))}
      </div>
      <CheckRow
        value={ticked}
        onChanged={setTicked}
        label="I have read the conditions of carriage and know what I may take on board"
      />
      <h2>How much</h2>
      <AmountSlider
        label="Points"
        minimum={1000}
        maximum={50_000}
        keyStep={500}
        value={points}
        onChanged={setPoints}
        textOf={pointsText}
      />
      <AmountSlider
        label="Budget, in steps"
        minimum={10_000}
        maximum={50_000}
        step={10_000}
        value={budget}
        onChanged={setBudget}
        textOf={pointsText}
        showsText
      />
      <AmountSlider
        label="Nothing to choose"
        minimum={5}
        maximum={5}
        value={5}
        onChanged={() => {}}
        textOf={String}
      />
      <h2>Text</h2>
      <FormTextField
        value={query}
        onChanged={setQuery}
        hint="Search destinations"
        searchMode
        debounceChanges
      />
      <output>Searched for: {query}</output>
      <FormTextField value="" hint="Last name" markAsError />
      <FormTextField value="Moreau" hint="Last name" enabled={false} />
      <FormTextField value="secret" hint="Password" obscureText autoComplete="off" />
      <h2>Work</h2>
      <BusyActionWrapper>
        {(setBusy) => (
          <AppButton
            label="Download"
            width="100%"
            onPress={async () => {
              setBusy(true);
              await soon();
              setBusy(false);
            }}
          />
        )}
      </BusyActionWrapper>
      <div className={styles.blocked}>
        <FormTextField value="" hint="Can't be touched while the points are bought" />
        {working && <InputBlocker />}
      </div>
      <BottomActionButton label="Buy points" enabled loading={working} onPressed={work} />
      <BottomActionButton label="Buy points" enabled={false} loading={false} onPressed={work} />
      <AppSecondaryButton
        label="Booking engine at work"
        onPress={() => load(`${settings.hosts.site}/pictures/city.webp`)}
      />
      <AppSecondaryButton
        label="Without its picture"
        onPress={() => load(`${settings.hosts.site}/pictures/none.webp`)}
      />
      {loading && (
        <LoadingOverlay>
          <BookingLoadingView
            title="We are looking for your flights"
            message="This takes a few seconds. Please leave the app open."
            imageUrl={loading}
          />
        </LoadingOverlay>
      )}
    </div>
  );
});

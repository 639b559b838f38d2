import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { SortBy, TimeSlot } from "#/booking/fare/records/fare_filter_selection";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TitledSheet } from "#/design/base/panels/titled_sheet";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { CheckRow } from "#/design/forms/fields/check_row";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BudgetSlider } from "./budget_slider";
import { type FareFilterCtrl, slotText } from "./fare_filter_ctrl";
import styles from "./fare_filter_sheet.module.css";

const orders: readonly SortBy[] = ["mostRelevant", "earliest", "cheapest", "latest", "duration"];
const stopOptions = [0, 1, 2, 3];
const timeSlots: readonly TimeSlot[] = [
  { from: "00:00", to: "11:59" },
  { from: "12:00", to: "17:59" },
  { from: "18:00", to: "23:59" },
];

const text = (name: string) => translate(`booking_fare_selection_filter_${name}`);
const labelStyle = { type: "b1bk", color: "primary2.base" };

/** The sheet on which people say in which order they want to see the flights found, and which of them. */
export const FareFilterSheet = observer(function FareFilterSheet({ filter }: { filter: FareFilterCtrl }) {
  const { selection } = filter;
  const { departureSlots, arrivalSlots } = selection.criteria;
  return (
    <TitledSheet
      title={text("title")}
      footer={
        <>
          <AppSecondaryButton label={text("btn_reset")} onPress={() => filter.reset()} />
          <AppButton label={text("btn_apply")} onPress={() => filter.apply()} />
        </>
      }
    >
      <Section title={text("subtitle_sort_by")}>
        <div className={styles.halves} role="radiogroup" aria-label={text("subtitle_sort_by")}>
          {orders.map((order) => (
            <CheckRow
              key={order}
              group="sort_by"
              label={text(`sort_by_${order}`)}
              labelStyle={labelStyle}
              value={order === selection.sort.sortBy}
              onChanged={() => filter.sortBy(order)}
            />
          ))}
        </div>
      </Section>
      <hr className={styles.line} />
      <Section title={text("subtitle_filter")}>
        <Stops filter={filter} />
        <Budget filter={filter} />
        <Times
          title={text("departure_time")}
          chosen={departureSlots}
          onChoose={(slots) => filter.choose({ departureSlots: slots })}
        />
        <Times
          title={text("arrival_time")}
          chosen={arrivalSlots}
          onChoose={(slots) => filter.choose({ arrivalSlots: slots })}
        />
      </Section>
    </TitledSheet>
  );
});

const Section = observer(function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <ExpandablePanel
      initiallyExpanded
      titleBuilder={() => <span className={styles.title}>{title}</span>}
      expandedIcon={<AppSvgIcon name="chevron_up_dropdown" color="primary1.base" label={ownText`collapse`} />}
      collapsedIcon={
        <AppSvgIcon name="chevron_down_dropdown" color="primary1.base" label={ownText`expand`} />
      }
    >
      {children}
    </ExpandablePanel>
  );
});

const Group = observer(function Group({ title, children }: { title: string; children: ReactNode }) {
  return (
    <fieldset className={styles.group}>
      <legend>{title}</legend>
      {children}
    </fieldset>
  );
});

const Stops = observer(function Stops({ filter }: { filter: FareFilterCtrl }) {
  return (
    <Group title={text("number_of_stop")}>
      <Choices
        className={styles.stops}
        options={stopOptions}
        chosen={filter.selection.criteria.stopCounts}
        labelOf={(count) => text(`stop_${count}`)}
        onChoose={(chosen) => filter.choose({ stopCounts: chosen })}
      />
    </Group>
  );
});

const Budget = observer(function Budget({ filter }: { filter: FareFilterCtrl }) {
  const { priceRange = {}, currency, decimals } = filter.flights;
  return (
    <Group title={text("budget")}>
      <BudgetSlider
        label={text("budget")}
        priceRange={priceRange}
        currency={currency}
        decimals={decimals}
        budget={filter.budget}
        onChanged={(budget) => filter.choose({ budget })}
      />
    </Group>
  );
});

const Times = observer(function Times(times: {
  title: string;
  chosen: readonly TimeSlot[];
  onChoose: (chosen: readonly TimeSlot[]) => void;
}) {
  // The times of day lie below what people see as the sheet comes.
  const isFirstPicture = useFirstPicture(timeSlots);
  return (
    <Group title={times.title}>
      {isFirstPicture ? (
        <div className={styles.coming} />
      ) : (
        <Choices
          className={styles.halves}
          options={timeSlots}
          chosen={times.chosen}
          labelOf={slotText}
          onChoose={times.onChoose}
        />
      )}
    </Group>
  );
});

interface ChoicesProps<Option> {
  className: string | undefined;
  options: readonly Option[];
  chosen: readonly Option[];
  labelOf: (option: Option) => string;
  onChoose: (chosen: readonly Option[]) => void;
}

/** Any number of options. None means no preference. */
function ChoiceRows<Option>({ className, options, chosen, labelOf, onChoose }: ChoicesProps<Option>) {
  return (
    <div className={className}>
      <CheckRow
        label={text("no_preference")}
        labelStyle={labelStyle}
        value={!chosen.length}
        onChanged={() => onChoose([])}
      />
      {options.map((option) => (
        <CheckRow
          key={labelOf(option)}
          label={labelOf(option)}
          labelStyle={labelStyle}
          value={chosen.includes(option)}
          onChanged={(isChosen) =>
            onChoose(isChosen ? [...chosen, option] : chosen.filter((other) => other !== option))
          }
        />
      ))}
    </div>
  );
}

const Choices = observer(ChoiceRows) as typeof ChoiceRows;

import { observer } from "mobx-react-lite";
import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import { percentSaved, priceFor } from "#/booking/model/service_prices";
import type { ServicePassenger } from "#/booking/services/rules/service_ways";
import { FoldingServiceCard } from "#/booking/services/views/folding_service_card";
import { servicePriceText } from "#/booking/services/views/service_rows";
import { StepButton } from "#/booking/services/views/step_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./baggage_passenger_card.module.css";
import { BookingExtraBaggageCtrl } from "./booking_extra_baggage_ctrl";
import { carryOnText, checkedBaggageText } from "./free_baggage";
import { weightSteps } from "./weights";

interface Props {
  passenger: ServicePassenger;
  /** The passenger's place in the list, from 1. */
  number: number;
  policies: BaggagePolicyResponse;
}

/** The card of one passenger: what they may take along for free, and the baggage that they buy. */
export const BaggagePassengerCard = observer(function BaggagePassengerCard(card: Props) {
  const { passenger, number, policies } = card;
  const { key, ownName, offered, travelerId } = passenger;
  const [checked, carryOn] = [checkedBaggageText, carryOnText].map((textOf) => textOf(policies, passenger));
  const percent = offered.map((service) => percentSaved(priceFor(service, travelerId))).find(Boolean) ?? 0;
  return (
    <FoldingServiceCard panelKey={`baggage ${key}`} title={`${number}. ${ownName}`} discount={{ percent }}>
      <div className={styles.free}>
        {checked && <p>{translate("checked_baggage_details", { value: checked })}</p>}
        {carryOn && <p>{translate("carry_on_bag_details", { value: carryOn })}</p>}
      </div>
      <BaggageWeightStepper passenger={passenger} />
    </FoldingServiceCard>
  );
});

/** The weight that a passenger buys. Plus and minus lead from one to the next. */
const BaggageWeightStepper = observer(function BaggageWeightStepper({ passenger }: Pick<Props, "passenger">) {
  const page = useCtrl(BookingExtraBaggageCtrl);
  const steps = weightSteps(passenger.offered);
  const most = steps.at(-1)?.kilograms;
  if (!most) return null;
  const chosen = page.kilogramsFor(passenger);
  const more = steps.find(({ kilograms }) => kilograms > chosen);
  const less = steps.findLast(({ kilograms }) => kilograms < chosen);
  const { selection } = page;
  return (
    <fieldset className={styles.stepper}>
      <legend>{translate("add_additional_baggage", { value: `${most} kg` })}</legend>
      <div className={styles.steps}>
        <span className={styles.picture}>
          <AppSvgIcon name="suitcase-outline" size={32} color="primary1.base" />
        </span>
        <div className={styles.choice}>
          <StepButton
            kind="minus"
            size={32}
            label={ownText`remove ${chosen - (less?.kilograms ?? 0)} kg`}
            onTap={chosen ? () => selection.chooseOne(passenger, less?.service) : undefined}
          />
          <p className={styles.weight} aria-live="polite">
            <b>{chosen} kg</b>
            {chosen > 0 && <span>{servicePriceText({ page, prices: selection.pricesFor(passenger) })}</span>}
          </p>
          <StepButton
            kind="plus"
            size={32}
            label={ownText`add ${(more?.kilograms ?? chosen) - chosen} kg`}
            onTap={more && (() => selection.chooseOne(passenger, more.service))}
          />
        </div>
      </div>
    </fieldset>
  );
});

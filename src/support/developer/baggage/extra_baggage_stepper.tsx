import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { IconInfoBox } from "#/design/cards/content/icon_info_box";
import type { ExtraBaggageItem } from "./extra_baggage_ctrl";
import styles from "./extra_baggage_stepper.module.css";

/** The most extra baggage of a traveller, in kilograms. */
const MOST = 30;

interface ListProps {
  routeLabel: string;
  infoText: string;
  items: readonly ExtraBaggageItem[];
  onStep: (index: number, isIncrease: boolean) => void;
}

/** How much extra baggage each traveller takes. Weights and prices are the page's. */
export const ExtraBaggageStepper = observer(function ExtraBaggageStepper(list: ListProps) {
  return (
    <>
      <p className={styles.route}>{list.routeLabel}</p>
      <div className={styles.list}>
        <IconInfoBox
          icon={<AppSvgIcon name="circle-exclamation" color="primary1.base" label="info" />}
          text={list.infoText}
          backgroundColour="primary1.exlight"
        />
        {list.items.map((item, index) => (
          <Card key={item.name} item={item} onStep={(isIncrease) => list.onStep(index, isIncrease)} />
        ))}
      </div>
    </>
  );
});

const Card = observer(function Card(props: {
  item: ExtraBaggageItem;
  onStep: (isIncrease: boolean) => void;
}) {
  const { item, onStep } = props;
  const { name, weightKg } = item;
  // Quick taps come before the card is drawn again.
  const remove = () => item.weightKg > 0 && onStep(false);
  const add = () => item.weightKg < MOST && onStep(true);
  return (
    <article className={styles.card} aria-label={name}>
      <h2>{name}</h2>
      <span className={styles.baggage}>
        <AppSvgIcon name="ci_ic_baggage" color="primary1.base" label="baggage" />
      </span>
      <p>{item.detail}</p>
      <div className={styles.stepper}>
        <Step label={`Minus ${name}`} isEnabled={weightKg > 0} onPress={remove}>
          <AppSvgIcon name="img_remove_circle" color="primary1.base" />
        </Step>
        <output>
          <b>{weightKg > 0 ? `${weightKg}kg` : 0}</b>
          {weightKg > 0 && (
            <span>
              {item.currencyCode} {item.price}
            </span>
          )}
        </output>
        <Step label={`Add ${name}`} isEnabled={weightKg < MOST} onPress={add}>
          <AppSvgIcon name="ci_ic_add_circle" color="primary1.base" />
        </Step>
      </div>
    </article>
  );
});

const Step = observer(function Step(step: {
  label: string;
  isEnabled: boolean;
  onPress: () => unknown;
  children: ReactNode;
}) {
  const { label, isEnabled, onPress, children } = step;
  return (
    <button
      type="button"
      className={styles.step}
      aria-label={label}
      // A disabled button would lose the focus of whoever has just pressed it.
      aria-disabled={!isEnabled}
      onClick={onPress}
    >
      {children}
    </button>
  );
});

interface ButtonsProps {
  cancelLabel: string;
  confirmLabel: string;
  canConfirm: boolean;
  onClose: () => void;
}

/** The buttons at the foot of the page. */
export const ExtraBaggageButtons = observer(function ExtraBaggageButtons(buttons: ButtonsProps) {
  const { cancelLabel, confirmLabel, canConfirm, onClose } = buttons;
  return (
    <div className={styles.buttons}>
      <AppSecondaryButton label={cancelLabel} padding="15px" onPress={onClose} />
      <AppButton label={confirmLabel} padding="15px" onPress={canConfirm ? onClose : undefined} />
    </div>
  );
});

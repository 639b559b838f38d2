import { observer } from "mobx-react-lite";
import { type ReactNode, type RefObject, useRef } from "react";
import { priceFor } from "#/booking/model/service_prices";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { BookingMealOrderCtrl } from "#/booking/services/care/booking_meal_order_ctrl";
import type { ServicePassenger } from "#/booking/services/rules/service_ways";
import { FoldingServiceCard } from "#/booking/services/views/folding_service_card";
import { QuantityStepper } from "#/booking/services/views/quantity_stepper";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { useSwipedPages } from "#/design/cards/tabs/use_swiped_pages";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { useAfterPicture, useFirstPicture } from "#/toolkit/use_first_picture";
import { mealPicture, mealPrice } from "./meal_facts";
import styles from "./meal_order_meal_card.module.css";

interface Props {
  passenger: ServicePassenger;
  /** The passenger's place in the list, from 1. */
  number: number;
}

/** How many dishes stand below each other. A longer menu is leafed through. */
const LONGEST_LIST = 3;
const DISHES_A_PAGE = 2;

/** The menu for one passenger on a flight, with what they are to have of it. */
export const MealOrderMealCard = observer(function MealOrderMealCard({ passenger, number }: Props) {
  const page = useCtrl(BookingMealOrderCtrl);
  const dishes = page.dishesFor(passenger);
  const isFirstPicture = useFirstPicture(passenger.key);
  // People see a portion first, since it can change all rows.
  const hasRoom = useAfterPicture(page.hasRoom(passenger));
  const offered = useAfterPicture(
    dishes
      .filter((meal) => page.offerFor(passenger, meal))
      .map(({ id }) => id)
      .join("\n"),
  ).split("\n");
  const row = (meal: CatalogueService) => (
    <MealRow
      key={meal.id}
      passenger={passenger}
      meal={meal}
      hasPicture={!isFirstPicture}
      hasRoom={hasRoom}
      isOffered={offered.includes(meal.id ?? "")}
      isChosen={page.selection.countOf(passenger, meal) > 0}
    />
  );
  return (
    <FoldingServiceCard panelKey={`menu ${passenger.key}`} title={`${number}. ${passenger.ownName}`}>
      {dishes.length > LONGEST_LIST ? (
        <MealPages dishes={dishes} row={row} isFirstPicture={isFirstPicture} />
      ) : (
        <div className={styles.list}>{dishes.map(row)}</div>
      )}
    </FoldingServiceCard>
  );
});

const noChange = () => {};

const MealPages = observer(function MealPages(menu: {
  dishes: readonly CatalogueService[];
  row: (meal: CatalogueService) => ReactNode;
  isFirstPicture: boolean;
}) {
  const { dishes, row, isFirstPicture } = menu;
  const { strip, selected, select } = useSwipedPages(noChange);
  const count = Math.ceil(dishes.length / DISHES_A_PAGE);
  return (
    <>
      <div ref={strip} className={styles.strip}>
        {Array.from({ length: count }, (_, page) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
          <div key={page} className={`${styles.list} ${styles.page}`}>
            {(!isFirstPicture || page === 0) &&
              dishes.slice(page * DISHES_A_PAGE, (page + 1) * DISHES_A_PAGE).map(row)}
          </div>
        ))}
      </div>
      <div className={styles.dots}>
        {!isFirstPicture && (
          <PageDots
            currentIndex={selected}
            count={count}
            activeInnerColour="primary1.base"
            inactiveColour="neutral2.base"
            height={6}
            gap={12}
            onSelect={select}
          />
        )}
      </div>
    </>
  );
});

/** The row of a dish. It leads to the dish's sheet; once that is chosen, its portions can also be counted here. */
const MealRow = observer(function MealRow(row: {
  passenger: ServicePassenger;
  meal: CatalogueService;
  /** Whether the picture is drawn. With the first words, pictures that the phone has at hand would hold them up. */
  hasPicture: boolean;
  /** Whether the passenger can have another meal without giving one up. */
  hasRoom: boolean;
  isOffered: boolean;
  isChosen: boolean;
}) {
  const { passenger, meal, hasPicture, hasRoom, isOffered, isChosen } = row;
  const page = useCtrl(BookingMealOrderCtrl);
  const opener = useRef<HTMLButtonElement>(null);
  const name = page.nameOf(meal);
  const { busy, press } = usePress(() => page.openMeal(passenger, meal));
  return (
    <div className={styles.row} data-full={!hasRoom || undefined}>
      <button
        ref={opener}
        type="button"
        className={styles.opener}
        aria-label={ownText`select ${name}`}
        aria-haspopup="dialog"
        aria-disabled={busy || !isOffered || undefined}
        onClick={press}
      >
        {mealPicture(hasPicture ? page.mealImageUrl(meal) : "")}
        <span className={styles.words}>
          <span className={styles.name}>{name}</span>
          {hasRoom && mealPrice(page, priceFor(meal, passenger.travelerId))}
        </span>
        {!isChosen && (
          <AppSvgIcon
            name="booking-circle-plus"
            size={24}
            color={hasRoom && isOffered ? "primary1.base" : "neutral2.dark"}
          />
        )}
      </button>
      {isChosen && <MealCounter passenger={passenger} meal={meal} opener={opener} />}
    </div>
  );
});

const MealCounter = observer(function MealCounter(counter: {
  passenger: ServicePassenger;
  meal: CatalogueService;
  /** The button that gets the focus when there is nothing left to count. */
  opener: RefObject<HTMLButtonElement | null>;
}) {
  const { passenger, meal, opener } = counter;
  const page = useCtrl(BookingMealOrderCtrl);
  const count = page.selection.countOf(passenger, meal);
  const name = page.nameOf(meal);
  const takeOne = () => {
    page.trackTap("Decrease meal quantity");
    if (count === 1) opener.current?.focus();
    page.selectMeal(passenger, meal, count - 1);
  };
  const addOne = () => {
    page.trackTap("Increase meal quantity");
    page.selectMeal(passenger, meal, count + 1);
  };
  return (
    <QuantityStepper
      lessLabel={ownText`remove ${name}`}
      moreLabel={ownText`add ${name}`}
      onLess={takeOne}
      onMore={count < page.mostOf(passenger, meal) ? addOne : undefined}
    >
      {count}
    </QuantityStepper>
  );
});

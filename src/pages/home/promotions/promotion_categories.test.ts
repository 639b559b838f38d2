import { expect, test } from "vitest";
import { toPromoContentCard } from "./promo_content_card";
import { categoriesByTags, fixedCategories } from "./promotion_categories";

const listing = [
  { title: "Dinner", promoTag: ["eats"] },
  { title: "Museum", promoTag: ["shop", "eats"] },
  { title: "Bags" },
];
const titles = (categories: ReturnType<typeof categoriesByTags>) =>
  categories.map(({ label, cards }) => [label, ...cards.map(({ title }) => title)].join(" "));

test.each([
  ["no tags", [], ["promotion_list_category_all Dinner Museum Bags"]],
  [
    "a part of a tag",
    [{ title: "Food", value: "eat" }, { title: "Nothing" }],
    ["promotion_list_category_all Dinner Museum Bags", "Food Dinner Museum"],
  ],
  [
    "the airline's own tab for all, in second place",
    [
      { title: "Shops", value: "shop" },
      { title: "All", value: "all" },
    ],
    ["Shops Dinner Museum Bags", "All"],
  ],
])("promotions stand in the tabs of their tags: %s", (_, tagging, expected) => {
  expect(titles(categoriesByTags({ listing, tagging }))).toEqual(expected);
});

test("cards that know their category have fixed tabs", () => {
  const cards = [
    { title: "Beach", category: "leisure" },
    { title: "Other", category: "?" },
  ];
  expect(titles(fixedCategories(cards))).toEqual([
    "promotion_list_category_all Beach Other",
    "promotion_list_category_privilege",
    "promotion_list_category_eats",
    "promotion_list_category_travel_leisure Beach",
    "promotion_list_category_shop_activities",
  ]);
});

test("a card has the words of a text alone, and keeps together what belongs together", () => {
  const description = "<p>Au soleil\u00a0:\n  <b>Nice</b></p><p>Dès EUR\u00a0255</p>";
  expect(toPromoContentCard({ description }).shortDescription).toBe("Au soleil\u00a0: Nice Dès EUR\u00a0255");
});

import type { InterestCategory } from "#/member/profile/preferences/interests_service";
import type { TravelPreferenceOptions } from "#/member/profile/preferences/travel_preferences_service";

/** Codes, icons and titles. The icons are packaged ones, apart from one that can't be loaded and one that is missing. */
const interests = [
  ["member_interest_sports_outdoors", "points", "Sports and outdoors"],
  ["member_interest_food", "https://app.talvora.localhost:1/missing.png", "Food and wine"],
  ["member_interest_music", "ic_tv", "Music"],
  ["member_interest_city_breaks", "cabin", "City breaks"],
  ["member_interest_beaches", "no_such_icon", "Beaches"],
  ["member_interest_family", "book_user", "Travelling with children"],
  ["member_interest_art", "ic_discount_tags", "Art and museums"],
  ["member_interest_shopping", "basket", "Shopping"],
] as const;

export const interestCategories: InterestCategory[] = interests.map(([value, icon, title]) => ({
  value,
  icon,
  title,
}));

const byCode = (key: string, titles: Readonly<Record<string, string>>) =>
  Object.fromEntries(
    Object.entries(titles).map(([code, defaultTitle]) => [
      code,
      { code, defaultTitle, key: `travel_pref_${key}_${code.toLowerCase()}` },
    ]),
  );

export const travelPreferenceOptions: TravelPreferenceOptions = {
  preferredSeating: byCode("seat", { W: "Window", A: "Aisle", M: "Middle" }),
  dietaryRequirement: byCode("meal", {
    VGML: "Vegan",
    VLML: "Vegetarian",
    MOML: "Halal",
    KSML: "Kosher",
    GFML: "Gluten-free",
  }),
};

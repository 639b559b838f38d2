import type { InterestCategory } from "#/member/profile/preferences/interests_service";
import type { TravelPreferenceOptions } from "#/member/profile/preferences/travel_preferences_service";

/** Codes, packaged icons and titles. */
const interests = [
  ["member_interest_sports_outdoors", "sm_heart", "Sports and outdoors"],
  ["member_interest_food", "ci_ic_bell_concierge", "Food and wine"],
  ["member_interest_music", "ic_tv", "Music"],
  ["member_interest_city_breaks", "cabin", "City breaks"],
  ["member_interest_beaches", "ci_ic_couch", "Beaches"],
  ["member_interest_family", "ci_ic_people", "Travelling with children"],
  ["member_interest_art", "sm_photos", "Art and museums"],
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

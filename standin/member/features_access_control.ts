const everyMember = ["member_birthday_wish"];
const fromSilver = [...everyMember, "tep_carry_forward"];
const fromGold = [...fromSilver, "co_brand_cards"];

/** Which member features there are, and who has them. */
export default {
  features: {
    member_birthday_wish: { label: "member_feature_birthday" },
    tep_carry_forward: { label: "member_feature_carry_forward" },
    co_brand_cards: { label: "member_feature_co_brand_cards" },
    premier_line_support: {
      label: "member_feature_premier_line",
      rules: {
        displayAtTier: [
          {
            PLAT: {
              lineNumber: "+442079460142",
              businessDay: { start: "monday", end: "sunday", publicHolidays: true },
              businessHours: { start: "06:00", end: "23:00" },
            },
          },
        ],
      },
    },
  },
  template: {
    profileMapped: { BLUE: "blue", SILV: "silver", GOLD: "gold", PLAT: "platinum" },
    guest: { featureIds: [] },
    login: { featureIds: everyMember },
    blue: { featureIds: everyMember },
    silver: { featureIds: fromSilver },
    gold: { featureIds: fromGold },
    platinum: { featureIds: [...fromGold, "premier_line_support"] },
  },
  conditions: {
    premier_line_support: { displayAtTier: ["PLAT"] },
  },
};

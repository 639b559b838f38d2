const nativeCheckIn = { featureIds: ["checkin_native_alt", "checkin_eligible_airlines"] };

/** Everybody checks in with the app, except members without a tier: they are led to the web check-in. */
export default {
  features: {
    checkin_native_alt: { label: "check_in_title" },
    checkin_eligible_airlines: { label: "check_in_title", data: { airlines: [{ code: "0V" }] } },
  },
  template: {
    guest: nativeCheckIn,
    login: { featureIds: ["checkin_eligible_airlines"] },
    blue: nativeCheckIn,
    silver: nativeCheckIn,
    gold: nativeCheckIn,
    platinum: nativeCheckIn,
  },
};

const nativeCheckIn = { featureIds: ["checkin_native_alt", "checkin_eligible_airlines"] };
const withDocumentCheck = { featureIds: [...nativeCheckIn.featureIds, "checkin_trh"] };

/** Everybody checks in with the app, except members without a tier: they are led to the web check-in. From the silver tier up,
 * travel documents can be checked online. */
export default {
  features: {
    checkin_native_alt: { label: "check_in_title" },
    checkin_eligible_airlines: { label: "check_in_title", data: { airlines: [{ code: "0V" }] } },
    checkin_trh: { label: "check_in_title" },
  },
  template: {
    guest: nativeCheckIn,
    login: { featureIds: ["checkin_eligible_airlines"] },
    blue: nativeCheckIn,
    silver: withDocumentCheck,
    gold: withDocumentCheck,
    platinum: withDocumentCheck,
  },
};

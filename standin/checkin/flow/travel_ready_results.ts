/** What the page of a check tells the app, by the labels of its buttons. */
export const travelReadyResults = (document: "passport" | "visa"): Readonly<Record<string, string>> =>
  Object.fromEntries(
    Object.entries(document === "passport" ? passportResults : visaResults).map(([label, result]) => [
      label,
      JSON.stringify(result),
    ]),
  );

const passportResults = {
  "Start the check": { passport: { status: "SUCCESS" } },
  "It isn't accepted": {
    isFlowClosed: true,
    passport: {
      status: "ERROR",
      error: {
        type: "DOCUMENT",
        errorDetails: [{ warning: "The passport has expired" }, { warning: "The photo is blurred" }],
      },
    },
  },
  "It can't be read": {
    isFlowClosed: true,
    passport: { status: "NOT_OK", error: { subType: "UNREADABLE" } },
  },
  "Leave without a result": { isFlowClosed: true, passport: {} },
  "A step in between": { isFlowClosed: false, passport: { status: "ERROR" } },
};

const visa = (status?: string, error?: object) => ({
  isFlowClosed: true,
  product: { entryDocuments: [{ status, error }] },
});

const visaResults = {
  "Start the check": visa("OK"),
  "It isn't accepted": visa("NOT_OK", { type: "VISA", subTypes: ["WRONG_COUNTRY", "EXPIRED"] }),
  "Leave without a result": visa(),
  "A step in between": { ...visa("OK"), isFlowClosed: false },
};

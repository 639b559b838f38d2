import { randomUUID } from "node:crypto";
import { setTimeout as wait } from "node:timers/promises";
import type { RegulatoryDetailsUpdate } from "#/checkin/forms/calls/regulatory_calls";
import type { RegulatoryDetailsResponse } from "#/checkin/forms/records/regulatory_details";
import type { Call } from "../../core/call";
import { fail } from "../../core/failure";
import { Service } from "../../core/service";
import { beginJourneyCall } from "../journey_call";
import { journeySwitches } from "../journeys/journey_switches";
import { travellersIn } from "../open_journeys";
import { fieldTypes } from "./field_types";
import { isFormCase } from "./form_cases";
import { savedSectionsOf, sectionsAsked } from "./questions";

export const service = new Service();

/** What is asked of one traveller, and what has been answered. */
function beginFormsCall(call: Call) {
  const { journey, checkIn } = beginJourneyCall(call);
  const id = call.context.req.param("traveler") ?? "";
  const traveller = travellersIn(journey).get(id) ?? fail(404, "600011", "Nobody travels under this id");
  call.answerHeader("correlation-id", randomUUID());
  const saved = savedSectionsOf(checkIn, id);
  const answer = (): RegulatoryDetailsResponse => {
    const sections = sectionsAsked(journey, traveller, saved);
    const isMissing = sections.some(({ sectionName = "" }) => !saved.has(sectionName));
    return { data: { sections, statusCleared: !isMissing || !call.memory(journeySwitches).formsNeeded } };
  };
  return { journey, saved, answer };
}

service.engine.get("/check-in/journey/:id/regulatory-details/:traveler", (call) =>
  beginFormsCall(call).answer(),
);

service.engine.get("/check-in/journey/:id/regulatory-details-config/:traveler", (call) => {
  const { journey } = beginFormsCall(call);
  const config = fieldTypes(journey);
  const signature = { type: "signature-pad" };
  return { data: { ...config, fieldsType: { ...config.fieldsType, signature } } };
});

service.engine.put("/check-in/journey/:id/regulatory-details/:traveler", async (call) => {
  const { journey, saved, answer } = beginFormsCall(call);
  if (isFormCase(journey, "Saveslow")) await wait(5000);
  if (isFormCase(journey, "Saverefused"))
    fail(400, "600031", "The details are refused, as this last name asks for");
  if (isFormCase(journey, "Savebroken"))
    return call.context.json({ errors: [{ message: "Something went wrong" }] }, 400);
  const { detailsToDecline = [], ...sections } = call.body<RegulatoryDetailsUpdate>();
  for (const name of detailsToDecline as readonly string[]) saved.set(name, "declined");
  for (const [name, values] of Object.entries(sections)) saved.set(name, { ...values });
  return isFormCase(journey, "Savenothing") ? {} : answer();
});

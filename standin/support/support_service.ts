import type { EnquiryCategoryList, EnquiryRequest } from "#/support/contact/enquiry_service";
import type { AppFeedbackRequest, AppFeedbackResponse } from "#/support/feedback/feedback_service";
import { noContent, Service } from "../core/service";
import { lettersPage } from "./letters_page";
import { LETTERS, letters } from "./received_letters";
import { supportSwitches } from "./support_switches";

export const service = new Service();

const categories = {
  en: ["Points that are missing", "My membership", "A booking", "Vouchers", "Nominees", "Something else"],
  fr: [
    "Des points manquants",
    "Mon adhésion",
    "Une réservation",
    "Des bons",
    "Des bénéficiaires",
    "Autre chose",
  ],
};
const names = ["missing-points", "membership", "booking", "vouchers", "nominees", "other"];

service.site.get("/content/dam/kvr/json/enquiryCategory.json", (call): EnquiryCategoryList => {
  const texts = call.language === "fr" ? categories.fr : categories.en;
  const served = names.map((label, place) => ({ label, value: texts[place] }));
  // Nobody has written a text for the last category, as it happens to the airline.
  return { enquiryCategory: [...served, { label: "untitled" }] };
});

service.gateway.post("/api/zq/mobile-app/feedbacks", (call): Partial<AppFeedbackResponse> => {
  if (!call.memory(supportSwitches).feedbackIsTaken) return {};
  const { rating, feedback, ...details } = call.body<AppFeedbackRequest>().data;
  call.memory(letters).unshift({ at: now(), about: `${rating} stars`, text: feedback, details });
  return { message: "Feedback received" };
});

service.gateway.post("/api/rest/mobileservices/member/enquiry", (call) => {
  const { category, subject, fileName, file, ...details } = call.body<
    Omit<EnquiryRequest, "file"> & { readonly file: string }
  >();
  call.memory(letters).unshift({
    at: now(),
    about: category ?? "",
    text: subject,
    ...(fileName !== undefined && { file: `${fileName}, ${Buffer.from(file, "base64").length} bytes` }),
    details,
  });
  return noContent();
});

const now = () => new Date().toISOString();

service.get(LETTERS, ({ env, html }) => html(lettersPage(env.browser.memory(letters))));
service.get(`${LETTERS}.json`, ({ env, json }) => json(env.browser.memory(letters)));

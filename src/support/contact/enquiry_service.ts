import * as v from "valibot";
import { createServiceClient } from "#/core/http/api_services";
import { UPLOAD_TIME } from "#/core/http/time_limit";
import { optionalList, optionalText } from "#/core/records";
import { settings } from "#/core/settings";
import { keptAnswer } from "#/core/store/kept_answer";
import { localEntry } from "#/core/store/local_entry";
import type { PickedFile } from "#/design/forms/files/file_check";
import { emailAddress, tierCode } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { letterStanding } from "#/support/letter_standing";

const CATEGORIES = `${settings.hosts.site}/content/dam/kvr/json/enquiryCategory.json`;
const ENQUIRY = `${settings.hosts.gateway}/api/rest/mobileservices/member/enquiry`;

/** What an enquiry can be about. */
export const EnquiryCategory = v.object({
  /** The airline's name for the category. */
  label: optionalText,
  /** The category's name for people. */
  value: optionalText,
});
export type EnquiryCategory = v.InferOutput<typeof EnquiryCategory>;

export const EnquiryCategoryList = v.object({ enquiryCategory: optionalList(EnquiryCategory) });
export type EnquiryCategoryList = v.InferOutput<typeof EnquiryCategoryList>;

const fetchEnquiryCategories = keptAnswer(
  localEntry("phone", "enquiry_categories", EnquiryCategoryList),
  async () => {
    const { body } = await createServiceClient("mobile").call(CATEGORIES, { decoder: EnquiryCategoryList });
    if (!body.enquiryCategory?.length) throw new Error("Interest categories is empty");
    return body;
  },
);

/** Fetches the categories of enquiries: only those that people can read. */
export async function loadEnquiryCategories(): Promise<readonly EnquiryCategory[]> {
  const { enquiryCategory = [] } = await fetchEnquiryCategories();
  return enquiryCategory.filter(({ value }) => value);
}

export interface Enquiry {
  readonly category: EnquiryCategory;
  readonly subject: string;
  readonly message: string;
  readonly file: PickedFile | undefined;
}

/** An enquiry as it is sent. What members are asked about themselves is null for everybody else. */
export interface EnquiryRequest {
  readonly peloraTier: string | null;
  readonly firstName: string | null;
  readonly lastName: string | null;
  readonly email: string | null;
  readonly phone: string | null;
  readonly category: string | null;
  readonly subject: string;
  readonly message: string;
  readonly fileName?: string | undefined;
  /** The content of the file, or an empty text. */
  readonly file: PickedFile | "";
  readonly title: string | null;
}

/** Sends an enquiry on behalf of whoever is signed in. That runs to its end even when the page has gone. */
export async function submitEnquiry({ category, subject, message, file }: Enquiry): Promise<void> {
  const { profile } = SessionManager;
  const { firstName = null, lastName = null, cellPhoneNumber = null, title = null } = profile;
  const body: EnquiryRequest = {
    peloraTier: tierCode(profile)?.toUpperCase() ?? null,
    firstName,
    lastName,
    email: emailAddress(profile) ?? null,
    phone: cellPhoneNumber,
    category: category.label ?? null,
    subject,
    message,
    fileName: file?.name,
    file: file ?? "",
    title,
  };
  await createServiceClient("member", { timeout: UPLOAD_TIME }).call(ENQUIRY, {
    method: "post",
    changes: letterStanding,
    body,
  });
}

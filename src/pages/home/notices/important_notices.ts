import * as v from "valibot";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { createServiceClient } from "#/core/http/api_services";
import { mainList, optional, optionalText } from "#/core/records";
import { settings } from "#/core/settings";
import { contentCountry } from "#/core/store/chosen_country";

const ADDRESS = `${settings.hosts.gateway}/api/zq/mobile-app/notices/important`;

/** A short message about something that disturbs journeys. */
export const ImportantNotice = v.object({
  type: optionalText,
  category: optionalText,
  message: optionalText,
  readmoreUrl: optionalText,
  startDate: optionalText,
  endDate: optionalText,
});
export type ImportantNotice = v.InferOutput<typeof ImportantNotice>;

export const ImportantNoticeEntry = v.object({ display: ImportantNotice });

export const NoticeDisplayConfig = v.object({
  type: optionalText,
  name: optionalText,
  /** How long one notice stays. */
  durationSecond: optionalText,
});

export const ImportantNoticeResponse = v.object({
  config: optional(NoticeDisplayConfig),
  infoContent: optional(mainList(ImportantNoticeEntry)),
});
export type ImportantNoticeResponse = v.InferOutput<typeof ImportantNoticeResponse>;

/** What the airline tells people of the chosen country. When there is nothing to tell, the answer may be empty. */
export async function fetchImportantNotices(signal?: AbortSignal): Promise<ImportantNoticeResponse> {
  const { body } = await createServiceClient("mobile").call(ADDRESS, {
    query: { country: contentCountry() },
    decoder: ImportantNoticeResponse,
    emptyResult: {},
    signal,
  });
  return body;
}

/** The notices that say something and aren't over, also when they are still to begin. Without both dates nobody can tell. */
export const noticesInForce = ({ infoContent = [] }: ImportantNoticeResponse): readonly ImportantNotice[] =>
  infoContent
    .map(({ display }) => display)
    .filter(({ message, startDate, endDate }) => {
      const [start, end] = [parseApiDateTime(startDate), parseApiDateTime(endDate)];
      return message && start && end && Math.max(start.getTime(), end.getTime()) >= Date.now();
    });

/** How long each notice stays, in seconds. */
export function noticeDuration({ config }: ImportantNoticeResponse): number {
  const seconds = Number.parseInt(config?.durationSecond ?? "", 10);
  return seconds > 0 ? seconds : 3;
}

import { runInAction } from "mobx";
import * as v from "valibot";
import { ConfigAddresses } from "#/core/config/config_addresses";
import { installTranslations, textsOf } from "#/core/config/languages";
import { storedTexts } from "#/core/config/stored_values";
import { type AnswerBody, AnswerFailure } from "#/core/http/answer_reading";
import { createServiceClient } from "#/core/http/api_services";
import { isObject } from "#/core/records";
import { localEntry } from "#/core/store/local_entry";
import { BuiltInTranslations } from "#/toolkit/built_in_translations";
import { setTranslations } from "#/toolkit/translations";
import { refreshKept } from "#/travel/lists/kept_item";

const TextTables = v.record(v.string(), v.record(v.string(), v.string()));
type TextTables = v.InferOutput<typeof TextTables>;

const bookingTexts = {
  entry: localEntry("phone", "translation_booking", TextTables),
  fetch: async (signal?: AbortSignal) => {
    const call = { decoder: textTablesOf, emptyResult: undefined, signal };
    const { body } = await createServiceClient("mobile").call<TextTables | undefined>(
      ConfigAddresses.bookingTranslations,
      call,
    );
    return body;
  },
};

/** The texts of each locale; what else the answer holds is left out. An answer without any texts is none. */
function textTablesOf(body: AnswerBody): TextTables {
  const tables = Object.entries(body).flatMap(([locale, table]) =>
    isObject(table) ? [[locale, textsOf(table)] as const] : [],
  );
  if (!tables.some(([, texts]) => Object.keys(texts).length)) throw new AnswerFailure({ tag: "format" });
  return Object.fromEntries(tables);
}

/** Brings the texts of the booking pages up to date. They come before the app's own texts of the same keys. */
export async function loadBookingTranslations(signal?: AbortSignal): Promise<void> {
  await refreshKept(bookingTexts, signal);
  // A phone with older texts can do without an answer. On a new one, people would read keys.
  if (!bookingTexts.entry.read()) throw new Error("There are no texts for the pages of a booking");
  installBookingTexts();
}

const installBookingTexts = (): void => setTranslations("booking", bookingTexts.entry.read() ?? {});

/** Shows developers the key of each text in its place, or all texts again. Open pages follow. */
export function setTranslationKeysShown(areShown: boolean): void {
  runInAction(() => {
    setTranslations("built_in", areShown ? {} : BuiltInTranslations);
    setTranslations("app", {});
    setTranslations("booking", {});
    if (areShown) return;
    installTranslations(storedTexts.read() ?? {});
    installBookingTexts();
  });
}

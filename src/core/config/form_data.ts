import * as v from "valibot";
import { optionalList, optionalText, readableItems } from "#/core/records";
import { localEntry } from "#/core/store/local_entry";

export const FormAirline = v.object({ name: optionalText, code: optionalText });

/** A country in forms; `value` is its two-letter code. */
export const FormCountry = v.object({ value: optionalText, name: optionalText });
export type FormCountry = v.InferOutput<typeof FormCountry>;

/** A dialling code and its country. */
export const FormCountryCode = v.object({ value: optionalText, country: optionalText });
export type FormCountryCode = v.InferOutput<typeof FormCountryCode>;

export const FormStateCode = v.object({ stateName: optionalText, stateCode: optionalText });
export type FormStateCode = v.InferOutput<typeof FormStateCode>;

/** The choices of the app's forms. */
export const FormDataConfig = v.object({
  title: readableItems(v.string()),
  airlines: optionalList(FormAirline),
  country: optionalList(FormCountry),
  countrycode: optionalList(FormCountryCode),
  stateCodes: v.record(v.string(), v.fallback(v.nullish(readableItems(FormStateCode), []), [])),
  titleMale: readableItems(v.string()),
  titleFemale: readableItems(v.string()),
});
export type FormDataConfig = v.InferOutput<typeof FormDataConfig>;

/** The stored choices of forms: at least one. */
export const storedFormData = localEntry(
  "phone",
  "form_data",
  v.pipe(
    FormDataConfig,
    v.check((lists) => Object.values(lists).some((list) => Array.isArray(list) && list.length > 0)),
  ),
);

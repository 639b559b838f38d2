import * as v from "valibot";
import { calendarDay } from "#/core/dates/calendar_days";
import { optional, optionalFlag, optionalList, optionalText } from "#/core/records";

const Phone = v.object({
  countryPhoneExtension: optionalText,
  number: optionalText,
  addresseeName: optionalText,
});

const Email = v.object({ address: optionalText });

/** A traveller whom the app knows already, so that nobody types the data again. */
export const LightLoginTraveler = v.object({
  name: optional(
    v.object({
      title: optionalText,
      firstName: optionalText,
      middleName: optionalText,
      lastName: optionalText,
    }),
  ),
  nationalityCode: optionalText,
  passport: optional(
    v.object({ documentNumber: optionalText, expiry: calendarDay, documentIssueCountry: optionalText }),
  ),
  frequentFlyerCard: optional(
    v.object({ companyCode: optionalText, cardNumber: optionalText, tierLevel: optionalText }),
  ),
  milesAssetBalance: optionalList(v.object({ assetType: optionalText, assetValue: optionalText })),
  contacts: optional(
    v.object({
      mainContact: optional(v.object({ phone: optional(Phone), email: optional(Email) })),
      alternateContact: optional(v.object({ email: optional(Email) })),
      emergencyContact: optional(Phone),
    }),
  ),
  isPrimaryTraveler: optionalFlag,
  /** The gender: "male" or "female". */
  gender: optionalText,
  dateOfBirth: calendarDay,
});
export type LightLoginTraveler = v.InferOutput<typeof LightLoginTraveler>;

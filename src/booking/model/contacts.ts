import * as v from "valibot";
import { allKeys, optional, optionalText, plainKeys } from "#/core/records";

export const ContactPhone = allKeys(
  v.object({
    contactId: optionalText,
    countryPhoneExtension: optionalText,
    number: optionalText,
    addresseeName: optionalText,
  }),
);
export type ContactPhone = v.InferOutput<typeof ContactPhone>;

export const ContactEmail = allKeys(v.object({ contactId: optionalText, address: optionalText }));
export type ContactEmail = v.InferOutput<typeof ContactEmail>;

const mainContact = { phone: optional(ContactPhone), email: optional(ContactEmail) };
const alternateContact = { email: optional(ContactEmail) };

/** The people whom the airline reaches for an order. */
export const OrderContacts = allKeys(
  v.object({
    travelerId: optionalText,
    mainContact: optional(allKeys(v.object(mainContact))),
    alternateContact: optional(allKeys(v.object(alternateContact))),
    emergencyContact: optional(ContactPhone),
  }),
);
export type OrderContacts = v.InferOutput<typeof OrderContacts>;

/** The people whom the airline reaches for a cart. They are written otherwise than those of an order. */
export const CartContacts = plainKeys(
  v.object({
    travelerId: optionalText,
    mainContact: optional(v.object(mainContact)),
    alternateContact: optional(v.object(alternateContact)),
    emergencyContact: optional(ContactPhone),
  }),
);
export type CartContacts = v.InferOutput<typeof CartContacts>;

import type { CartContacts, ContactEmail, ContactPhone } from "#/booking/model/contacts";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { cartOf } from "./carts";
import { needsSession } from "./sessions";

export const service = new Service();

const PATH = "/booking/carts/:id/contacts";

/** What stands before the "@" of a main e-mail address that can't be saved. */
const TROUBLES: ReadonlyMap<string | undefined, readonly [status: number, code: string]> = new Map([
  ["late", [400, "700230"]],
  ["gone", [400, "700315"]],
  ["outdated", [400, "700316"]],
  ["broken", [500, "600040"]],
  ["slow", [504, "504"]],
]);

type Contact = ContactPhone & ContactEmail;

/** Answers with the contact as it stands from now on. */
type Saving = (kind: string, before: Contact | undefined, sent: Contact) => Contact;

const create: Saving = (kind, before, sent) =>
  before
    ? fail(409, "700180", `The cart has a contact ${kind} already`)
    : { ...sent, contactId: `C-${kind}` };

const update: Saving = (kind, before, sent) =>
  before && before.contactId === sent.contactId
    ? { ...before, ...sent }
    : fail(404, "700181", `The cart has no such contact ${kind}`);

service.engine.post(PATH, (call) => save(call, create));
service.engine.patch(PATH, (call) => save(call, update));

service.engine.delete(PATH, (call) => {
  needsSession(call);
  const cart = cartOf(call, call.param("id"));
  const contacts = contactsOf(cart.contacts);
  for (const id of String(call.query.contactIds).split(",")) {
    const kind = [...contacts].find(([, contact]) => contact.contactId === id)?.[0];
    contacts.delete(kind ?? fail(404, "700181", `The cart has no contact ${id}`));
  }
  cart.contacts = cartContacts(contacts, cart.contacts?.travelerId);
  return { errors: [] };
});

function save(call: Call<typeof PATH>, saving: Saving): object | Response {
  needsSession(call);
  const cart = cartOf(call, call.param("id"));
  const sent = call.body<CartContacts>();
  const name = sent.mainContact?.email?.address?.split("@")[0];
  const trouble = TROUBLES.get(name);
  if (trouble) fail(...trouble, "The engine refuses, as this address asks for");
  const contacts = contactsOf(cart.contacts);
  for (const [kind, contact] of contactsOf(sent)) {
    contacts.set(kind, saving(kind, contacts.get(kind), contact));
  }
  cart.contacts = cartContacts(contacts, sent.travelerId ?? cart.contacts?.travelerId);
  return name === "unanswered" ? noContent() : { errors: [], warnings: [], data: cart.contacts };
}

function contactsOf(contacts: CartContacts | undefined): Map<string, Contact> {
  const { mainContact, alternateContact, emergencyContact } = contacts ?? {};
  const all = {
    phone: mainContact?.phone,
    email: mainContact?.email,
    alternate: alternateContact?.email,
    emergency: emergencyContact,
  };
  return new Map(Object.entries(all).flatMap(([kind, contact]) => (contact ? [[kind, contact]] : [])));
}

function cartContacts(contacts: ReadonlyMap<string, Contact>, travelerId: string | undefined): CartContacts {
  const [phone, email] = [contacts.get("phone"), contacts.get("email")];
  const alternate = contacts.get("alternate");
  return {
    travelerId,
    mainContact: phone || email ? { phone, email } : undefined,
    alternateContact: alternate && { email: alternate },
    emergencyContact: contacts.get("emergency"),
  };
}

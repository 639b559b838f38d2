import { fullNameOf } from "#/core/people_names";
import type { MemberProfile } from "./member_profile";

/** The name that people are called by, such as "Imogen". Whoever has a single name has it as the last one. */
export const callName = ({ firstName, lastName }: MemberProfile): string =>
  firstName?.trim() || lastName || "";

/** The name by which the app speaks to members, such as "Ms Imogen". */
export const greetedName = (profile: MemberProfile): string =>
  fullNameOf({ title: profile.title, firstName: callName(profile) });

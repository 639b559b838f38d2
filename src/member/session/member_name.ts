import { fullNameOf } from "#/core/people_names";
import type { MemberProfile } from "./member_profile";

/** "Imogen". Whoever has a single name has it as the last one. */
export const callName = ({ firstName, lastName }: MemberProfile): string =>
  firstName?.trim() || lastName || "";

/** "Ms Imogen": how the app speaks to members. */
export const greetedName = (profile: MemberProfile): string =>
  fullNameOf({ title: profile.title, firstName: callName(profile) });

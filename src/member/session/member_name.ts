import { fullNameOf } from "#/core/people_names";
import type { MemberProfile } from "./member_profile";

/** "Ms Imogen": how the app speaks to members. */
export const greetedName = ({ title, firstName }: MemberProfile): string => fullNameOf({ title, firstName });

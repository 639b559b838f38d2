import { capitalize } from "#/core/capital_letters";
import { findText } from "#/toolkit/translations";
import type { MemberProfile } from "./member_profile";

/** "Ms Imogen": how the app speaks to members. */
export const greetedName = ({ title, firstName }: MemberProfile): string =>
  [title && titleName(title), firstName].filter(Boolean).join(" ");

/** Profiles have titles in capital letters. */
export const titleName = (title: string): string =>
  findText(`title_${title.toLowerCase()}`) ?? capitalize(title);

import { translate } from "#/toolkit/translations";
import type { BookingTraveler } from "./traveler";

type Named = Pick<BookingTraveler, "name">;

/** "Ms" */
export const travellerTitleText = ({ name }: Named): string =>
  name?.title ? translate(`title_${name.title.toLowerCase()}`) : "";

/** "Ada Jane Marsh" */
export const travellerGivenNames = ({ name }: Named): string =>
  [name?.firstName, name?.middleName, name?.lastName].filter(Boolean).join(" ");

/** "AM" */
export const travellerInitials = ({ name }: Named): string =>
  `${name?.firstName?.slice(0, 1) ?? ""}${name?.lastName?.slice(0, 1) ?? ""}`.toUpperCase();

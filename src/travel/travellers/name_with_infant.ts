import { capitalizeEachWord } from "#/core/capital_letters";
import { translate } from "#/toolkit/translations";

/** "Ada Marsh (with infant Tom Marsh)" */
export const nameWithInfant = (name: string, infant: string | undefined): string =>
  capitalizeEachWord(
    infant === undefined ? name : `${name} (${translate("check_in_seat_selection_with_infant")} ${infant})`,
  );

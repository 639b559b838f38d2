import {
  contentOf,
  type FieldContext,
  type FieldOption,
  labelOf,
  optionsOf,
} from "#/checkin/forms/rules/field_contents";
import type { ShownField } from "#/checkin/forms/rules/shown_fields";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { showLetterListSheet } from "#/design/forms/lists/show_letter_list_sheet";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { showDateSheet } from "#/design/forms/wheels/show_date_sheet";
import { translate } from "#/toolkit/translations";
import { SEARCH_PATTERN } from "#/travel/contacts/entry_rules";
import { diallingCodesOf } from "./section_phone";

/** Lets people choose what a field holds. `countries` are those where the journey begins and ends. */
export async function pickContent(
  field: ShownField,
  context: FieldContext,
  countries: readonly string[],
): Promise<string | undefined> {
  const { type, alternatives } = field;
  const title = labelOf(field, context);
  const current = contentOf(field, context);
  const kind = alternatives ? undefined : type.type;
  if (kind === "date-picker") {
    return showDateSheet({
      sheetTitle: title,
      confirmLabel: translate("check_in_pax_info_date_picker_ok"),
      initialDate: readCalendarDay(current),
      isBirthday: field.name === "birthDate",
      minimumDate: type.minDate,
      maximumDate: type.maxDate,
    });
  }
  if (kind === "country-phone-dropdown") {
    const codes = diallingCodesOf(field, context, countries);
    const searchLabel = translate("check_in_pax_info_country_search");
    const country = await codes.pick(current ? codes.countryOf(String(current)) : undefined, {
      title,
      searchLabel,
    });
    return country?.dialingCode;
  }
  const items = optionsOf(field, context) ?? [];
  if (kind === "country-dropdown" || kind === "state-dropdown") {
    const isCountry = kind === "country-dropdown";
    const chosen = await showLetterListSheet<FieldOption>({
      items,
      title,
      searchLabel: translate(
        isCountry ? "check_in_pax_info_country_search" : "check_in_pax_info_state_search",
      ),
      searchPattern: SEARCH_PATTERN,
      labelOf: ({ label }) => label,
      codeOf: ({ value }) => value,
      headings: isCountry,
      showsCodes: isCountry,
      pinned: isCountry ? countries : [],
      match: "start of a word",
      matchesCodes: true,
      isCurrent: ({ value }) => value === current,
    });
    return chosen?.value;
  }
  const chosen = await showOptionSheet<FieldOption>({
    title,
    items,
    optionOf: ({ value, label }) => ({ id: value, label }),
    selected: items.find(({ value }) => value === current),
    sheet: { height: 0.4 },
  });
  return chosen?.value;
}

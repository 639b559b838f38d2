import { observableRef } from "mobx";
import {
  type FormCountry,
  type FormDataConfig,
  type FormStateCode,
  storedFormData,
} from "#/core/config/form_data";
import { loadFormDataConfig } from "#/core/config/sections";
import { titleTexts } from "#/core/people_names";
import { logDebug } from "#/core/report/app_log";
import { showLetterListSheet } from "#/design/forms/lists/show_letter_list_sheet";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { memberFailure } from "#/member/session/member_failure";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

/** What people choose from in the forms of their account. Until it is there, forms show codes as they are stored. */
export type Lists = FormDataConfig | undefined;

const isSame = (one = "", other = "") => one.toLowerCase() === other.toLowerCase();

/** The name of a country; empty for one that the list doesn't know. */
export const countryName = (lists: Lists, code: string): string =>
  lists ? (lists.country?.find(({ value }) => isSame(value, code))?.name ?? "") : code;

/** The states of a country; empty where addresses have none. */
export const statesOf = (lists: Lists, country: string): readonly FormStateCode[] =>
  lists?.stateCodes[country] ?? [];

export const stateName = (lists: Lists, country: string, code: string): string =>
  lists ? (statesOf(lists, country).find(({ stateCode }) => stateCode === code)?.stateName ?? "") : code;

export const airlineName = (lists: Lists, airline: string): string =>
  lists ? (lists.airlines?.find(({ code }) => isSame(code, airline))?.name ?? "") : airline;

/** The lists for one controller. Where the phone has none, they are fetched. */
export class FormLists {
  @observableRef accessor lists: Lists = storedFormData.read();

  constructor() {
    if (!this.lists) void this.#loadFormData();
  }

  async #loadFormData(): Promise<void> {
    try {
      await loadFormDataConfig();
      this.lists = storedFormData.read();
    } catch (error) {
      logDebug("The form data can't be fetched", error);
    }
  }

  /**
   * Whether people can choose. Where the lists couldn't be fetched before, that is tried once more, and people may have gone
   * elsewhere by then.
   */
  async #canChoose(): Promise<boolean> {
    if (this.lists) return true;
    const page = appNavigator.stack.pages.at(-1);
    await this.#loadFormData();
    if (appNavigator.stack.pages.at(-1) !== page) return false;
    if (!this.lists) showToaster(memberFailure());
    return this.lists !== undefined;
  }

  async pickTitle(current: string, sheetTitle: string): Promise<string | undefined> {
    if (!(await this.#canChoose())) return undefined;
    const names = titleTexts([...new Set(this.lists?.title)], current);
    return showOptionSheet({
      title: sheetTitle,
      items: [...names.keys()],
      optionOf: (title) => ({ id: title, label: names.get(title) ?? title }),
      selected: current,
    });
  }

  async pickCountry(current: string, searchLabel: string): Promise<string | undefined> {
    if (!(await this.#canChoose())) return undefined;
    const country = await showLetterListSheet<FormCountry>({
      items: this.lists?.country ?? [],
      searchLabel,
      labelOf: ({ name }) => name,
      codeOf: ({ value }) => value,
      isCurrent: ({ value }) => isSame(value, current),
    });
    return country?.value;
  }

  async pickState(country: string, current: string): Promise<string | undefined> {
    if (!(await this.#canChoose())) return undefined;
    const state = await showLetterListSheet<FormStateCode>({
      items: statesOf(this.lists, country),
      searchLabel: translate("my_account_bottom_sheet_state"),
      labelOf: ({ stateName: name }) => name,
      codeOf: ({ stateCode }) => stateCode,
      showsCodes: false,
      isCurrent: ({ stateCode }) => stateCode === current,
    });
    return state?.stateCode;
  }

  async pickAirline(current: string): Promise<string | undefined> {
    if (!(await this.#canChoose())) return undefined;
    const airline = await showLetterListSheet({
      items: this.lists?.airlines ?? [],
      searchLabel: translate("my_traveller_aieline_hint"),
      labelOf: ({ name }) => name,
      codeOf: ({ code }) => code,
      headings: false,
      isCurrent: ({ code }) => isSame(code, current),
    });
    return airline?.code;
  }
}

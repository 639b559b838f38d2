import { action, observable } from "mobx";
import { ConfigAddresses } from "#/core/config/config_addresses";
import { type FormCountry, type FormCountryCode, FormDataConfig } from "#/core/config/form_data";
import { today } from "#/core/dates/calendar_days";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { createServiceClient } from "#/core/http/api_services";
import { describeFailure } from "#/core/http/describe_failure";
import { showToaster } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { FormKey } from "./form_key";
import { showLetterListSheet } from "./lists/show_letter_list_sheet";
import { showDateSheet } from "./wheels/show_date_sheet";

/** The state of the gallery's passenger form. */
export class PassengerFormCtrl {
  readonly formKey = new FormKey();
  @observable accessor name = "";
  @observable accessor email = "";
  @observable accessor notes = "";
  @observable accessor needsHelp = false;
  @observable accessor saved = "";
  country: FormCountry | undefined;
  diallingCode: FormCountryCode | undefined;
  birthDate: string | undefined;
  #formData: FormDataConfig | undefined;

  async pickCountry(): Promise<string | undefined> {
    const data = await this.#loadFormData();
    if (!data) return undefined;
    const country = await showLetterListSheet<FormCountry>({
      items: data.country,
      searchLabel: "Search countries",
      labelOf: ({ name }) => name,
      codeOf: ({ value }) => value,
      pinned: ["GB", "FR"],
      matchesCodes: true,
      isCurrent: (one) => one === this.country,
      mark: "check",
    });
    this.country = country ?? this.country;
    return country?.name;
  }

  async pickDiallingCode(): Promise<string | undefined> {
    const data = await this.#loadFormData();
    if (!data) return undefined;
    const code = await showLetterListSheet<FormCountryCode>({
      items: data.countrycode,
      title: translate("check_in_pax_selection_country_code_picker_title"),
      searchLabel: "Search countries",
      labelOf: ({ country, value }) => country && `${country} (+${value})`,
      headings: false,
      isCurrent: (one) => one === this.diallingCode,
    });
    this.diallingCode = code ?? this.diallingCode;
    return code && `+${code.value}`;
  }

  async pickBirthDate(): Promise<string | undefined> {
    const date = await showDateSheet({
      sheetTitle: "Date of birth",
      confirmLabel: "OK",
      initialDate: this.birthDate,
      maximumDate: today(),
    });
    this.birthDate = date ?? this.birthDate;
    return date && formatParsedDateText(date, "d MMMM y");
  }

  @action save(): void {
    if (!this.formKey.validate()) return;
    const { name, email, notes, needsHelp, country, diallingCode, birthDate } = this;
    this.saved = JSON.stringify({ name, email, notes, needsHelp, country, diallingCode, birthDate }, null, 1);
  }

  /** Fetches the choices of the form from the airline. Without them the form stays as it is. */
  async #loadFormData(): Promise<FormDataConfig | undefined> {
    if (this.#formData) return this.#formData;
    try {
      const client = createServiceClient("mobile");
      const { body } = await client.call<FormDataConfig>(ConfigAddresses.formData, {
        decoder: FormDataConfig,
      });
      this.#formData = body;
    } catch (error) {
      showToaster({ message: describeFailure(error).line, type: "error" });
    }
    return this.#formData;
  }
}

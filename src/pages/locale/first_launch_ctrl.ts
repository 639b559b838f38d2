import { observable } from "mobx";
import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { trackButtonTap } from "#/analytics/tracking";
import { storedCountries } from "#/core/config/countries";
import { storedLanguage } from "#/core/config/languages";
import {
  applyDeviceCountry,
  applyDeviceLanguage,
  reloadForLanguage,
  saveChosenCountry,
  saveChosenLanguage,
} from "#/core/config/locale_choice";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { firstLaunchDone, StartupFlags } from "#/core/startup_flags";
import { readChosenCountry, storedCountry } from "#/core/store/chosen_country";
import { FormKey } from "#/design/forms/form_key";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

/** The choice of language and country before anything else. */
export class FirstLaunchCtrl extends BaseCtrl {
  readonly form = new FormKey();
  @observable accessor countryName = readChosenCountry().Name ?? "";
  @observable accessor loadingCountries = false;

  override onStart(): void {
    const isChosen = [storedLanguage, storedCountry, firstLaunchDone].every((entry) => entry.isStored());
    if (!isChosen) void this.#proposeDeviceChoice();
  }

  /** Begins with the phone's own language and country, when the lists are there already. */
  async #proposeDeviceChoice(): Promise<void> {
    const hasNewLanguage = applyDeviceLanguage();
    await this.#loading(applyDeviceCountry, { isFetching: !storedCountries.isStored() });
    if (await hasNewLanguage) await this.#loading(reloadForLanguage);
  }

  /** Lets people choose a language, and answers whether they have. */
  async pickLanguage(): Promise<boolean> {
    const title = translate("side_menu_language");
    const locale = await appNavigator.open("/language_setting", { title, is_language: true });
    if (!locale) return false;
    await saveChosenLanguage(locale);
    await this.#loading(reloadForLanguage);
    return true;
  }

  async pickCountry(): Promise<string | undefined> {
    const title = translate("side_menu_country");
    const country = await appNavigator.open("/country_setting", { title, is_language: false });
    if (country) await saveChosenCountry(country);
    this.#showCountry();
    return country?.Name;
  }

  /** Loads lists. People can go on with the countries they have, in whatever language these are. */
  async #loading(load: () => Promise<void>, { isFetching = true } = {}): Promise<void> {
    this.loadingCountries = isFetching;
    try {
      const loaded = load();
      this.#showCountry();
      await loaded;
    } catch (error) {
      reportFailure(error);
      this.showToaster({ message: describeFailure(error).line, type: ToastType.error });
    } finally {
      this.#showCountry();
      this.loadingCountries = false;
    }
  }

  #showCountry(): void {
    this.countryName = readChosenCountry().Name ?? "";
  }

  async completeFirstLaunch(): Promise<void> {
    trackButtonTap("Language and Country", "/first_launch");
    if (!this.form.validate()) return;
    await firstLaunchDone.write(false);
    StartupFlags.launched = true;
    this.leadOn(() => appNavigator.replaceAll("/home"), { orLater: true });
    void AdobeLaunch.trackAction("targetProfile");
  }
}

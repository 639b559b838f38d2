import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { tagOfLocale } from "#/core/locale_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { AppForm } from "#/design/forms/app_form";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { currentLocale, translate } from "#/toolkit/translations";
import { FirstLaunchCtrl } from "./first_launch_ctrl";
import styles from "./first_launch_page.module.css";

export const provide: Provide<"/first_launch"> = (scope) =>
  scope.provide(FirstLaunchCtrl, () => new FirstLaunchCtrl());

const required = (label: string) => (text: string) =>
  text ? undefined : `${translate(label)} ${translate("check_in_error_empty")}`;

export default observer(function FirstLaunchPage() {
  const launch = useCtrl(FirstLaunchCtrl);
  const title = useTitleId();
  const language = translate(tagOfLocale(currentLocale()));
  return (
    <div className={styles.page}>
      <div className={styles.header}>
        <img className={styles.background} src={resolveResourcePath("first_launch_bg.svg")} alt="" />
        <img className={styles.logo} src={resolveResourcePath("header_logo.svg")} alt="Talvora" />
        <img className={styles.earth} src={resolveResourcePath("first_launch_earth_icon.svg")} alt="" />
      </div>
      <div className={styles.panel}>
        <h1 id={title}>{translate("first_launch_title")}</h1>
        <AppForm formKey={launch.form}>
          <PickerTextField
            key={`language ${language}`}
            label={translate("side_menu_language")}
            value={language}
            validator={required("side_menu_language")}
            onPick={async () =>
              (await launch.pickLanguage()) ? translate(tagOfLocale(currentLocale())) : undefined
            }
          />
          {launch.loadingCountries ? (
            <ShimmerBox height={60} />
          ) : (
            <PickerTextField
              key={`country ${launch.countryName}`}
              label={translate("side_menu_country")}
              value={launch.countryName}
              validator={required("side_menu_country")}
              onPick={() => launch.pickCountry()}
            />
          )}
        </AppForm>
        <AppButton
          label={translate("button_lets_go_general")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          width="100%"
          onPress={launch.loadingCountries ? undefined : () => launch.completeFirstLaunch()}
        />
      </div>
    </div>
  );
});

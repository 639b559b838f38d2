import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TitledSheet } from "#/design/base/panels/titled_sheet";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LinkedText } from "#/design/base/texts/linked_text";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import type { FixYourPlanCtrl } from "./fix_your_plan_ctrl";
import styles from "./scenario_sheet.module.css";

/** In which cases people can help themselves, and how. */
export const showScenarios = (plan: FixYourPlanCtrl): Promise<unknown> =>
  showSheet<never>(() => <ScenarioSheet plan={plan} />, { height: 0.75 });

const steps = [
  { picture: "fixyourplan_info_pen_field", text: "fix_your_plan_info_first" },
  { picture: "fixyourplan_info_plane_slash", text: "fix_your_plan_info_second" },
  { picture: "fixyourplan_info_calendar_check", text: "fix_your_plan_info_third" },
];

const ScenarioSheet = observer(function ScenarioSheet({ plan }: { plan: FixYourPlanCtrl }) {
  const ground = `url(${JSON.stringify(resolveResourcePath("how_it_works_img.webp"))})`;
  return (
    <TitledSheet title={translate("fix_your_plan_info_scenario")}>
      <div className={styles.sheet}>
        <p>{translate("fix_your_plan_info_desc")}</p>
        <h3>{translate("fix_your_plan_info_bottomsheet")}</h3>
        <ol>
          {steps.map(({ picture, text }) => (
            <li key={text}>
              <span className={styles.picture} style={{ backgroundImage: ground }}>
                <AppSvgIcon name={picture} size={28} color="primary1.base" />
              </span>
              {translate(text)}
            </li>
          ))}
        </ol>
        <LinkedText
          text={translate("fix_your_plan_info_faq")}
          spans={[
            {
              key: "here",
              text: translate("fix_your_plan_info_faq_here"),
              style: { type: "b2bk", color: "primary1.base" },
              onTap: () => plan.openQuestions(),
            },
          ]}
        />
      </div>
    </TitledSheet>
  );
});

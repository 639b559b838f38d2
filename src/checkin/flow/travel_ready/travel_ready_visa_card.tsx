import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { MarkdownText } from "#/design/base/texts/markdown_text";
import { translate } from "#/toolkit/translations";
import styles from "./travel_ready.module.css";
import { TravelReadyLink } from "./travel_ready_link";

const textOf = (key: string) => translate(`check_in_pax_info_trh_sq_visa_${key}`);

/** Offers to have a visa checked online, above the fields for those who would rather type. */
export const TravelReadyVisaCard = observer(function TravelReadyVisaCard({
  onStart,
}: {
  onStart: () => void;
}) {
  return (
    <>
      <div className={styles.visa}>
        <div className={styles.row}>
          <AppSvgIcon name="ci_ic_visa" size={48} />
          <MarkdownText text={textOf("title_md")} />
        </div>
        <div className={styles.hint}>
          <AppSvgIcon name="circle-info" size={20} color="primary2.base" />
          <p>{textOf("hint")}</p>
        </div>
        <TravelReadyLink label={textOf("hyperlink_title")} />
        <AppButton label={textOf("btn_label")} width="100%" padding="12px" onPress={onStart} />
      </div>
      <p className={styles.or}>
        {textOf("or_label")}
        <span>{textOf("form_label")}</span>
      </p>
    </>
  );
});

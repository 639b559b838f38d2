import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { Picture } from "#/design/base/pictures/picture";
import { bookWithQuillo, openQuilloPage } from "#/member/area/member_web_pages";
import { MyPeloraCtrl } from "#/member/area/my_pelora_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./quillo_block.module.css";

/** The member's flight passes, or what such a pass is good for. */
export const QuilloBlock = observer(function QuilloBlock() {
  const { quilloCount } = useCtrl(MyPeloraCtrl);
  return (
    <section className={styles.block}>
      <div className={styles.title}>
        <h2>{translate("quillo_title")}</h2>
        <TapArea onTap={openQuilloPage}>
          <span>{translate("quillo_find_out_more")}</span>
        </TapArea>
      </div>
      <div
        className={styles.panel}
        style={{ backgroundImage: `url(${JSON.stringify(resolveResourcePath("bg_quillo.webp"))})` }}
      >
        {quilloCount >= 1 ? <ActivePasses count={quilloCount} /> : <PassPromotion />}
      </div>
    </section>
  );
});

const ActivePasses = observer(function ActivePasses({ count }: { count: number }) {
  const { buyPass } = useCtrl(MyPeloraCtrl);
  return (
    <div className={styles.active}>
      <p>{translate("quillo_count", { quilloCount: String(count) })}</p>
      <div className={styles.buttons}>
        <AppButton
          label={translate("quillo_buy_now")}
          labelStyle={{ type: "b2bk", color: "neutral1.base" }}
          backgroundColor="secondary3.base"
          padding="5px"
          onPress={buyPass}
        />
        <AppButton
          label={translate("quillo_book_flights")}
          labelStyle={{ type: "b2bk", color: "primary1.base" }}
          backgroundColor="neutral1.base"
          padding="5px"
          onPress={bookWithQuillo}
        />
      </div>
    </div>
  );
});

const PassPromotion = observer(function PassPromotion() {
  const { buyPass } = useCtrl(MyPeloraCtrl);
  return (
    <div className={styles.promotion}>
      <Picture address={resolveResourcePath("quillo_img.webp")} width={85} height={122} fit="contain" />
      <div>
        <p>{translate("quillo_detail")}</p>
        <TapArea onTap={buyPass}>
          <span className={styles.buy}>
            {translate("quillo_buy_now")}
            <AppSvgIcon name="arrow-right" size={18} color="currentColor" className={styles.onwards} />
          </span>
        </TapArea>
      </div>
    </div>
  );
});

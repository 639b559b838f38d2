import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { HtmlText } from "#/design/base/texts/html_text";
import { leadsSomewhere } from "#/pages/navigation/call_to_action";
import { useCtrl, usePartId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { ArgumentsOf, Provide } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./detail_built_in_texts";
import { DetailCtrl } from "./detail_ctrl";
import styles from "./detail_page.module.css";

addBuiltInTexts(texts);

export const provide: Provide<"/detail_page"> = (scope, shown) =>
  scope.provide(DetailCtrl, () => new DetailCtrl(shown));

/** A promotion or a message, whole. */
export default observer(function DetailPage(shown: ArgumentsOf<"/detail_page">) {
  const { title, ctaLabel, imagePath, showTargetedAdvert: isAdvert } = shown;
  const hasMore = title || imagePath;
  const content = shown.content || (hasMore ? "" : translate("home_nothing_to_read"));
  const details = useCtrl(DetailCtrl);
  const partId = usePartId();
  const picture = imagePath && <DetailPicture source={imagePath} />;
  return (
    <AppPage
      title={shown.pageTitle}
      trailing={
        shown.showMenu && (
          <TapArea label={ownText`More`} onTap={() => details.openMenu()}>
            <AppSvgIcon name="three_dots" color="neutral1.base" />
          </TapArea>
        )
      }
      footer={
        ctaLabel &&
        leadsSomewhere(shown.ctaValue) && (
          <AppButton
            label={ctaLabel}
            labelStyle={{ type: "h6", color: "neutral1.base" }}
            width="100%"
            padding="15px"
            onPress={() => details.followCallToAction()}
          />
        )
      }
    >
      <article className={styles.details} data-advert={isAdvert}>
        {!isAdvert && picture}
        {title && (
          <h2 id={partId} className={styles.title}>
            {title}
          </h2>
        )}
        <HtmlText html={content} className={styles.text} onLinkTap={(address) => details.openLink(address)} />
        {isAdvert && (
          <section>
            <p className={styles.advert}>{translate("notification_banner_ads_text")}</p>
            {picture}
          </section>
        )}
      </article>
    </AppPage>
  );
});

const DetailPicture = observer(function DetailPicture({ source }: { source: string }) {
  const mark = (
    <span className={styles.mark}>
      <AppImage source={resolveResourcePath("placeholder_img.webp")} width={80} height={80} />
    </span>
  );
  return (
    <div className={styles.picture}>
      <AppImage
        source={source}
        width="100%"
        label={ownText`picture`}
        placeholder={mark}
        fallbackView={mark}
      />
    </div>
  );
});

import { observer } from "mobx-react-lite";
import type { BannerContent, BannerResponse } from "#/analytics/propositions/banner_response";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { textLook } from "#/design/base/tokens/text_look";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./in_app_banner.module.css";
import { InAppBannerCtrl } from "./in_app_banner_ctrl";

/** Opens a banner that fills the screen, and ends when it has been closed. */
export const openInAppBanner = (banner: BannerContent, scopes: BannerResponse["scopes"]): Promise<unknown> =>
  showDialog(() => <InAppBannerView />, {
    fillsScreen: true,
    label: banner.display?.pageTitle || translate("home_promotion"),
    provide: (scope) => scope.provide(InAppBannerCtrl, () => new InAppBannerCtrl(banner, scopes)),
  });

export const InAppBannerView = observer(function InAppBannerView() {
  const banner = useCtrl(InAppBannerCtrl);
  const { bannerUrl = "", primaryMessage, secondaryMessage, ctaText } = banner.display;
  const name = useTitleId();
  return (
    <div className={styles.banner}>
      <div className={styles.picture}>
        <AppImage
          source={bannerUrl}
          width="100%"
          height="100%"
          fit="cover"
          placeholder={
            <div className={styles.loading}>
              <LoadingAnimationView />
            </div>
          }
          onLoaded={() => banner.onPictureSettled()}
          onError={() => banner.onPictureSettled()}
        />
      </div>
      <div className={styles.texts}>
        {primaryMessage && (
          <h2 id={name} style={textLook({ type: "h5" })}>
            {primaryMessage}
          </h2>
        )}
        {secondaryMessage && <p style={textLook({ type: "b2bk" })}>{secondaryMessage}</p>}
        {ctaText && (
          <AppButton
            label={ctaText}
            labelStyle={{ type: "h6", color: "neutral1.base" }}
            width="100%"
            padding="15px"
            onPress={() => banner.followCallToAction()}
          />
        )}
      </div>
      {banner.kind !== "autoNoClose" && (
        <div className={styles.close}>
          <TapArea label={ownText`close ${banner.kind}`} onTap={() => banner.close()}>
            <AppSvgIcon name="close_white_rounded" size={32} />
          </TapArea>
        </div>
      )}
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppImage } from "./app_image";
import { AppSvgIcon } from "./app_svg_icon";
import { BlurredPlaceholder } from "./blurred_placeholder";
import { FallbackSvgImage } from "./fallback_svg_image";
import { NetworkPictureView } from "./network_picture_view";
import styles from "./pictures_gallery.module.css";
import { buildPngAssetImage } from "./png_asset_image";
import { ShimmerBox } from "./shimmer_box";

const pictures = `${settings.hosts.site}/pictures`;
const backdropColours = ["gradient1.first", "gradient1.second", "gradient1.third"];
const dot = btoa(
  "GIF89a\x01\x00\x01\x00\x80\x00\x00\x0dF\x89\xff\xff\xff,\x00\x00\x00\x00\x01\x00\x01\x00\x00\x02\x02D\x01\x00;",
);

/** Pictures of all sources: at hand, slow, missing, not what they say, with a script, and locked. */
export default observer(function PicturesGallery() {
  const [place, setPlace] = useState(0);
  const mark = <AppImage source={resolveResourcePath("placeholder_img.webp")} width={40} height={40} />;
  const image = (source: string) => (
    <AppImage
      source={source}
      width={104}
      height={72}
      fit="cover"
      placeholder={<ShimmerBox height="100%" />}
      fallbackView={mark}
    />
  );
  const banner = (url: string, headers?: Record<string, string>) => (
    <div className={styles.banner}>
      <NetworkPictureView
        url={url}
        backdropColours={backdropColours}
        centreView={mark}
        headers={headers}
        fade
      />
    </div>
  );
  return (
    <div className={styles.gallery}>
      <Row title="Icons in their own colours, tinted, and as text">
        <AppSvgIcon name="toaster_success" />
        <AppSvgIcon name="chevron_left" color="primary1.base" />
        <AppSvgIcon name="chevron_left" color="semantic4.base" size={40} label="Back" />
        <span className={styles.coloured}>
          <AppSvgIcon name="icon_close" color="currentColor" size={16} /> Close
        </span>
      </Row>
      <Row title="Pictures: at hand, slow, missing, locked">
        {image(`${pictures}/coast.webp`)}
        {image(`${pictures}/slow/mountains.webp`)}
        {image(`${pictures}/nowhere.webp`)}
        {image(`${pictures}/promotions/city.webp`)}
      </Row>
      <Row title="Drawings: at hand, slow, a page by mistake, with a script that mustn't run">
        {["partner.svg", "slow/partner.svg", "page.svg", "scripted.svg"].map((name) => (
          <AppImage
            key={name}
            source={`${pictures}/${name}`}
            width={64}
            height={64}
            placeholder={<BlurredPlaceholder />}
            fallbackView={mark}
          />
        ))}
      </Row>
      <Row title="In base64, readable and not">
        <AppImage source={dot} width={40} height={40} />
        <AppImage source="word" fallbackView={mark} />
      </Row>
      <Row title="A drawing or its fallback">
        <FallbackSvgImage url={`${pictures}/partner.svg`} width={32} height={32} />
        <FallbackSvgImage
          url={`${pictures}/page.svg`}
          fallbackUrl={`${pictures}/partner.svg`}
          width={32}
          height={32}
        />
      </Row>
      <Row title="Over a backdrop: one after the other, with its key, none">
        {banner(`${pictures}/slow/${["coast", "mountains", "city"][place % 3]}.webp`)}
        <AppSecondaryButton label="Next picture" onPress={() => setPlace(place + 1)} />
        {banner(`${pictures}/promotions/city.webp`, { Authorization: "content" })}
        {banner("")}
      </Row>
      <Row title="Large pictures">
        {buildPngAssetImage("general-error", 200)}
        {buildPngAssetImage("no-internet", 106)}
      </Row>
    </div>
  );
});

const Row = observer(function Row({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className={styles.row}>
      <h2>{title}</h2>
      {children}
    </section>
  );
});

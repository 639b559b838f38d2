import { observer } from "mobx-react-lite";
import { useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { settings } from "#/core/settings";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./cards_gallery.module.css";
import { GreyscaleView } from "./greyscale_view";
import { IconInfoBox } from "./icon_info_box";
import { ImageTitleCard } from "./image_title_card";
import { LabelValueColumn } from "./label_value_column";
import { PromoCardStrip } from "./promo_card_strip";
import { type PromoCardLook, PromoCardView } from "./promo_card_view";
import { TripStatusExamples, TripSummaryExamples } from "./trip_cards_example";

const pictures = `${settings.hosts.site}/pictures`;

const promoLook: PromoCardLook = {
  pictureHeight: "40vw",
  borderColour: "neutral2.light",
  tintColours: ["gradient1.first", "gradient2.second"],
  backdropColours: ["gradient1.first", "gradient1.second", "gradient1.third"],
  titleStyle: { type: "b2b", color: "primary2.base" },
  descriptionStyle: { type: "b3", color: "primary2.base" },
  linkStyle: { type: "b2", color: "primary1.base" },
  bottomPadding: 20,
};

/** The cards that pages put their lists together from, with short, long and missing texts. */
export default observer(function CardsGallery() {
  const [greyscale, setGreyscale] = useState(false);
  const [tapped, setTapped] = useState("nothing");
  const long = translate("loading_label");
  const mark = <AppImage source={resolveResourcePath("placeholder_img.webp")} />;
  const look = { ...promoLook, centreView: mark };
  const promotions = [
    { pictureUrl: `${pictures}/coast.webp`, title: "Nice", description: long, linkText: "Find out more" },
    { pictureUrl: `${pictures}/nowhere.webp`, title: long, description: "From £ 89" },
    { pictureUrl: "", title: "Madeira" },
  ];
  return (
    <div className={styles.list}>
      <label>
        <input type="checkbox" checked={greyscale} onChange={() => setGreyscale(!greyscale)} /> In grey
      </label>
      <TripSummaryExamples greyedOut={greyscale} />
      <TripStatusExamples />
      <GreyscaleView greyscale={greyscale}>
        <PromoCardStrip
          {...look}
          width="70vw"
          items={promotions}
          onTap={(place, { title = "" }) => setTapped(`${place} ${title}`)}
        />
      </GreyscaleView>
      <output>Tapped: {tapped}</output>
      <PromoCardView {...look} pictureHeight="50vw" {...promotions[0]} pictureUrl={`${pictures}/city.webp`} />
      <div className={styles.tiles}>
        {["coast.webp", "partner.svg", "page.svg", "nowhere.webp"].map((name, place) => (
          <ImageTitleCard
            key={name}
            source={`${pictures}/${name}`}
            title={place ? long : "Nice"}
            titleStyle={{ type: "captSmall", color: "primary2.base" }}
            titleMaxLines={2}
            width={50}
            height={50}
            fallbackView={mark}
            badge={place === 1 && <AppSvgIcon name="toaster_success" size={16} />}
          />
        ))}
      </div>
      <IconInfoBox
        icon={<AppSvgIcon name="circle_icon_info" size={18} />}
        text={long}
        backgroundColour="primary1.exlight"
      />
      <div className={styles.tiles}>
        {Object.entries({ Gate: "B44", Terminal: "2", Seat: "", Zone: "A" }).map(([label, value]) => (
          <LabelValueColumn
            key={label}
            alignment={label === "Gate" ? "start" : "center"}
            label={label}
            labelStyle={{ type: "captSmall", color: "neutral2.udark" }}
            value={value}
            valueStyle={{ type: "b2", color: "primary2.base" }}
          />
        ))}
      </div>
    </div>
  );
});

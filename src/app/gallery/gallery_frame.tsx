import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { showSheet } from "#/toolkit/panels";
import styles from "./gallery.module.css";
import { SwitchesSheet } from "./switches_sheet";

/** A page of the gallery: its bar leads to the switches. */
export const GalleryFrame = observer(function GalleryFrame(frame: { title: string; children: ReactNode }) {
  const switches = (
    <TapArea label="Switches" onTap={() => showSheet(() => <SwitchesSheet />)}>
      <AppSvgIcon name="gallery_switches" color="neutral1.base" />
    </TapArea>
  );
  return (
    <AppPage title={frame.title} trailing={switches}>
      <div className={styles.page}>{frame.children}</div>
    </AppPage>
  );
});

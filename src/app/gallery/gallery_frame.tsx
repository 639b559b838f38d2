import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { showSheet } from "#/toolkit/panels";
import styles from "./gallery.module.css";
import { SwitchesSheet } from "./switches_sheet";

/** A page of the gallery: its bar leads to the switches. */
export const GalleryFrame = observer(function GalleryFrame(frame: { title: string; children: ReactNode }) {
  const { title, children } = frame;
  return (
    <>
      <AppToolbar
        title={title}
        leading={<ToolbarBackButton title={title} />}
        trailing={<AppSvgIcon name="gallery_switches" color="neutral1.base" />}
        trailingLabel="Switches"
        onTrailingTap={() => showSheet(() => <SwitchesSheet />)}
      />
      <div className={styles.page}>{children}</div>
    </>
  );
});

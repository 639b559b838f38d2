import { observer } from "mobx-react-lite";
import { DashedBorderBox } from "./dashed_border_box";
import { DottedLine } from "./dotted_line";
import styles from "./drawing_gallery.module.css";
import {
  CornerFramePainter,
  DashedConnectorPainter,
  DotMarkerPainter,
  NotchLinePainter,
  SolidConnectorPainter,
} from "./painters";
import { buildRoundedBar } from "./rounded_bar";

/** Lines, frames and marks. */
export default observer(function DrawingGallery() {
  return (
    <div className={styles.gallery}>
      <DashedBorderBox
        colour="secondary3.base"
        radius={12}
        strokeWidth={1.5}
        dashPattern={[4, 4]}
        padding="19px 12px"
      >
        A frame of dashes, with round corners
      </DashedBorderBox>
      <DashedBorderBox colour="primary1.base" padding={12}>
        Another, with corners
      </DashedBorderBox>
      <DottedLine color="neutral2.udark" />
      <NotchLinePainter color="neutral2.base" />
      <div className={styles.timeline}>
        <DotMarkerPainter color="primary1.base" />
        <DashedConnectorPainter color="primary1.base" direction="horizontal" />
        <DotMarkerPainter color="primary1.base" />
        <SolidConnectorPainter direction="horizontal" />
        <DotMarkerPainter color="semantic1.base" />
      </div>
      <div className={styles.upright}>
        <DashedConnectorPainter direction="vertical" />
        <SolidConnectorPainter direction="vertical" />
      </div>
      {buildRoundedBar(48, { height: 6, color: "neutral2.light" })}
      {buildRoundedBar(120)}
      <div className={styles.camera}>
        <CornerFramePainter />
      </div>
    </div>
  );
});

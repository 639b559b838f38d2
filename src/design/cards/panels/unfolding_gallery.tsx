import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import { ExpandablePanel, type ExpandablePanelHandle } from "./expandable_panel";
import { TooltipBubble } from "./tooltip_bubble";
import styles from "./unfolding_gallery.module.css";

/** Panels that open and close, and tooltips wherever they may stand. */
export default observer(function UnfoldingGallery() {
  const first = useRef<ExpandablePanelHandle>(null);
  const [changes, setChanges] = useState(0);
  const text = translate("loading_label");
  const info = (
    <span className={styles.icon}>
      <AppSvgIcon name="circle_icon_info" size={16} label="info" />
    </span>
  );
  const tooltip = <TooltipBubble target={info} color="primary2.base" content={text} />;
  const lines = { collapsedLineColor: "neutral2.light", expandedLineColor: "neutral2.light" };
  return (
    <div className={styles.list}>
      <div className={styles.tooltips}>
        {tooltip}
        {tooltip}
        {tooltip}
      </div>
      <output>Changes: {changes}</output>
      <ExpandablePanel
        {...lines}
        ref={first}
        panelKey="first"
        titleBuilder={(isExpanded) => (isExpanded ? <b>{text}</b> : text)}
        headerPadding="0 20px 15px"
        onExpansionChanged={() => setChanges(changes + 1)}
      >
        <p>{text}</p>
        <AppSecondaryButton label="Close the panel" onPress={() => first.current?.collapse()} />
      </ExpandablePanel>
      <ExpandablePanel
        {...lines}
        titleBuilder={() => "Open from the start, with icons of its own"}
        initiallyExpanded
        expandedIcon={<AppSvgIcon name="icon_close" color="primary1.base" />}
        collapsedIcon={<AppSvgIcon name="chevron_left" color="primary1.base" />}
      >
        <p>{text}</p>
      </ExpandablePanel>
      <ExpandablePanel {...lines} titleBuilder={() => ""} staticMode>
        Always open
      </ExpandablePanel>
      <div className={styles.space} />
      <div className={styles.tooltips}>
        {tooltip}
        {tooltip}
        {tooltip}
      </div>
    </div>
  );
});

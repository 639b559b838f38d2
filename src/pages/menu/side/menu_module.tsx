import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { drawIcon } from "#/design/base/pictures/app_svg_icon";
import { textLook } from "#/design/base/tokens/text_look";
import { ExpandablePanel, type ExpandablePanelHandle } from "#/design/cards/panels/expandable_panel";
import type { QuickMenuModule, QuickMenuShortcut } from "#/member/features/menu_modules";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { drawLabelledTitle } from "./labelled_title";
import { firstMenuLabels } from "./menu_labels";
import styles from "./menu_module.module.css";
import { MenuRow } from "./menu_row";
import { SideMenuCtrl } from "./side_menu_ctrl";

interface Props {
  module: QuickMenuModule;
  /** Whether the group is the first one. What people can't see yet follows. */
  isFirst?: boolean;
}

/** A group of entries. Opening one closes the one that was open before. */
export const MenuModule = observer(function MenuModule({ module, isFirst = false }: Props) {
  const menu = useCtrl(SideMenuCtrl);
  const panel = useRef<ExpandablePanelHandle>(null);
  const { key, title, modules: entries } = module;
  const name = `${module.groupId} ${key}`;
  const isOpen = menu.openModule === name;
  useEffect(() => {
    if (!isOpen) panel.current?.collapse();
  }, [isOpen]);
  const rows = <Rows entries={entries} />;
  if (!title) return <div className={styles.module}>{rows}</div>;
  return (
    <div className={styles.module}>
      <ExpandablePanel
        ref={panel}
        label={(isExpanded) =>
          isExpanded ? ownText`tap on ${title} expanded` : ownText`tap on ${title} collapsed`
        }
        titleBuilder={() => (
          <span className={styles.title}>
            {drawLabelledTitle({
              title,
              look: textLook({ type: "h6b", color: "primary2.base" }),
              labels: firstMenuLabels(entries, menu.now),
            })}
          </span>
        )}
        expandedIcon={
          isFirst ? (
            <span />
          ) : (
            drawIcon({ name: "sm_shrink_menu", label: ownText`collapse`, color: "primary1.base" })
          )
        }
        collapsedIcon={drawIcon({ name: "sm_expand_menu", label: ownText`expand`, color: "primary1.base" })}
        expandedLineColor="transparent"
        collapsedLineColor="transparent"
        onExpansionChanged={(isExpanded) => {
          if (isExpanded) menu.openModule = name;
          else if (menu.openModule === name) menu.openModule = "";
        }}
      >
        {rows}
      </ExpandablePanel>
    </div>
  );
});

/** How many entries come first: as many as fit on a screen. */
const AT_ONCE = 14;

const Rows = observer(function Rows({ entries }: { entries: readonly QuickMenuShortcut[] }) {
  const isFirst = useFirstPicture(AT_ONCE);
  return entries
    .slice(0, isFirst ? AT_ONCE : undefined)
    .map((entry) => <MenuRow key={entry.id ?? entry.tag} entry={entry} />);
});

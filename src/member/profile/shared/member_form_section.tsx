import { observer } from "mobx-react-lite";
import { type ReactNode, useId } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { TagChip } from "#/design/base/panels/tag_chip";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import styles from "./member_form_section.module.css";

interface Props {
  title: string;
  /** What the section is worth; its colour tells whether it is complete. */
  tag: string;
  isComplete: boolean;
  /** Explains the section: what a screen reader calls the button, and what that does. */
  info?: { readonly label: string; readonly onTap: () => unknown };
  children: ReactNode;
}

/** A part of the member's details: its heading, and its fields one below the other. */
export const MemberFormSection = observer(function MemberFormSection(section: Props) {
  const { title, tag, isComplete, info, children } = section;
  const id = useId();
  return (
    <section className={styles.section} aria-labelledby={id}>
      <header className={styles.header}>
        <h2 id={id}>{title}</h2>
        {info && (
          <TapArea label={info.label} onTap={info.onTap}>
            <AppSvgIcon name="icon_info" size={20} color="primary1.base" />
          </TapArea>
        )}
        <TagChip
          text={tag}
          textStyle={{ type: "b3bk", color: "neutral1.base" }}
          backgroundColor={isComplete ? "secondary2.base" : "neutral2.dark"}
          padding="2px 8px"
        />
      </header>
      {children}
    </section>
  );
});

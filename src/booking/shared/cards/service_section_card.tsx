import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import styles from "./service_section_card.module.css";

interface Props {
  title: string;
  icon: ReactNode;
  children: ReactNode;
  /** The link below the content. */
  link?: { readonly label: string; readonly onTap: () => unknown } | undefined;
}

/** The card with the services of one kind, such as seats. People close what they don't need. */
export const ServiceSectionCard = observer(function ServiceSectionCard({
  title,
  icon,
  children,
  link,
}: Props) {
  return (
    <section className={styles.card}>
      <ExpandablePanel
        panelKey={`services ${title}`}
        initiallyExpanded
        headerPadding="12px 16px"
        titleBuilder={() => (
          <span className={styles.header}>
            {icon}
            <b>{title}</b>
          </span>
        )}
      >
        <div className={styles.body}>{children}</div>
        {link && (
          <div className={styles.link}>
            <TapArea onTap={link.onTap}>{link.label}</TapArea>
          </div>
        )}
      </ExpandablePanel>
    </section>
  );
});

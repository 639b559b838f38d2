import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { useEntry } from "#/toolkit/entry_context";
import styles from "./setting_page.module.css";

interface Props {
  readonly title: string;
  readonly onBack: () => void;
  readonly children: ReactNode;
}

export const SettingFrame = observer(function SettingFrame({ title, onBack, children }: Props) {
  const page = useEntry();
  const goBack = () => {
    page.close();
    onBack();
  };
  return (
    <div className={styles.page}>
      <AppToolbar title={title} leading={<ToolbarBackButton title={title} onPress={goBack} />} />
      {children}
    </div>
  );
});

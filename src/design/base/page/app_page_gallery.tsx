import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { describeFailure } from "#/core/http/describe_failure";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { AppButton } from "#/design/base/buttons/app_button";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { TitleContext } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { AppPage } from "./app_page";
import styles from "./app_page_gallery.module.css";
import { ToolbarCloseButton } from "./toolbar_close_button";

const soon = () => new Promise((done) => setTimeout(done, 1200));
const lines = Array.from({ length: 20 }, (_, place) => `Line ${place + 1}`);
const content = (
  <ul>
    {lines.map((line) => (
      <li key={line}>{line}</li>
    ))}
  </ul>
);

/** The states of a page, each on a small phone of its own. */
export default observer(function AppPageGallery() {
  const close = <ToolbarCloseButton />;
  const [fails, setFails] = useState(true);
  const retry = async () => {
    await soon();
    setFails(false);
  };
  const pages: Readonly<Record<string, ReactNode>> = {
    Scrolling: <AppPage title="Scrolling">{content}</AppPage>,
    "With a footer": (
      <AppPage
        title="With a footer"
        color="neutral2.ulight"
        onRefresh={soon}
        footer={<AppButton label={translate("alert_positive")} width="100%" padding="15px" onPress={soon} />}
      >
        {content}
      </AppPage>
    ),
    Loading: <AppPage title="Loading" leading={null} trailing={close} loading onRefresh={soon} />,
    "Loading in its shape": (
      <AppPage
        title="In its shape"
        loading={
          <div className={styles.shape}>
            <ShimmerBox height={120} />
            <ShimmerBox height={40} />
          </div>
        }
      />
    ),
    Failed: (
      <AppPage title="Failed" failure={fails && { ...describeFailure({}), onRetry: retry }} onRefresh={retry}>
        {content}
      </AppPage>
    ),
    "With tabs": (
      <AppPage title="With tabs" leading={null}>
        <Tabs />
      </AppPage>
    ),
  };
  return (
    <div className={styles.phones}>
      {Object.entries(pages).map(([name, page]) => (
        <TitleContext key={name} value={`example ${name}`}>
          <section className={styles.phone} aria-label={name}>
            {page}
          </section>
        </TitleContext>
      ))}
    </div>
  );
});

const Tabs = observer(function Tabs() {
  const [selected, select] = useState(0);
  return (
    <AppTabs selected={selected} onSelect={select}>
      <AppTabBar tabs={["Coming", "Past"]} padding="8px 20px" label="Example" />
      <AppTabPanel tab={0}>{content}</AppTabPanel>
      <AppTabPanel tab={1}>Nothing</AppTabPanel>
    </AppTabs>
  );
});

import { observer } from "mobx-react-lite";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { TapArea } from "#/design/base/buttons/tap_area";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingFill } from "#/design/base/pictures/loading_animation_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { PdfDocumentView } from "./pdf_document_view";
import { type PdfViewerArguments, PdfViewerCtrl } from "./pdf_viewer_ctrl";
import styles from "./pdf_viewer_page.module.css";

export const provide: Provide<"/pdf_viewer"> = (scope, args) =>
  scope.provide(PdfViewerCtrl, () => new PdfViewerCtrl(args));

export default observer(function PdfViewerPage({ title }: PdfViewerArguments) {
  const viewer = useCtrl(PdfViewerCtrl);
  const { document, failure } = viewer;
  return (
    <div className={styles.viewer}>
      <div className={styles.top}>
        <AppToolbar
          title={title}
          leading={
            <TapArea label="Download" onTap={() => viewer.share()}>
              <AppSvgIcon name="icon_download" color="neutral1.base" />
            </TapArea>
          }
          trailing={<AppSvgIcon name="icon_close_toolbar" color="neutral1.base" />}
          trailingLabel="Close"
          onTrailingTap={() => viewer.leave()}
        />
        {document && <PageCounter current={viewer.currentPage} count={document.pageCount} />}
      </div>
      {document ? <PdfDocumentView document={document} /> : failure ? <Failure /> : <LoadingFill />}
    </div>
  );
});

const PageCounter = observer(function PageCounter({ current, count }: { current: number; count: number }) {
  return (
    <p className={styles.counter} data-wide={count > 10}>
      {current}/{count}
    </p>
  );
});

const Failure = observer(function Failure() {
  const viewer = useCtrl(PdfViewerCtrl);
  const isOffline = viewer.failure === "offline";
  return (
    <ErrorStateView
      image={isOffline ? buildPngAssetImage("no-internet", 106) : buildPngAssetImage("general-error", 200)}
      title={translate(isOffline ? "network_no_internet" : "error_general")}
      buttonLabel={translate("alert_try_again")}
      onRetry={() => viewer.openPdfDocument()}
    />
  );
});

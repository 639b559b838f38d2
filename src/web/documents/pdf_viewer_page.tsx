import { observer } from "mobx-react-lite";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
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
  const download = (
    <TapArea label={ownText`Download`} onTap={() => viewer.share()}>
      <AppSvgIcon name="icon_download" color="neutral1.base" />
    </TapArea>
  );
  const close = <ToolbarCloseButton label={ownText`Close`} onPress={() => viewer.leave()} />;
  return (
    <AppPage
      bar={
        <>
          <AppToolbar title={title} leading={download} trailing={close} />
          {document && <PageCounter current={viewer.currentPage} count={document.pageCount} />}
        </>
      }
      loading={!document}
      failure={
        failure && { ...(failure === "offline" && noNetwork()), onRetry: () => viewer.openPdfDocument() }
      }
    >
      {document && <PdfDocumentView document={document} />}
    </AppPage>
  );
});

const noNetwork = () => ({
  image: buildPngAssetImage("no-internet", 106),
  title: translate("network_no_internet"),
});

const PageCounter = observer(function PageCounter({ current, count }: { current: number; count: number }) {
  return (
    <p className={styles.counter} data-wide={count > 10}>
      {current}/{count}
    </p>
  );
});

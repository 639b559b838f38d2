import { observer } from "mobx-react-lite";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster } from "#/toolkit/toaster";
import { downloadAndShareFile } from "./file_sharing";

const folder = `${settings.webSite}/documents`;
const headers = { Authorization: "Bearer gallery" };

const documents = [
  { title: "One page", url: `${folder}/one-page.pdf` },
  { title: "A hundred pages", url: `${folder}/hundred-pages.pdf` },
  { title: "Slow", url: `${folder}/slow.pdf` },
  { title: "For members", url: `${folder}/members.pdf`, headers },
  { title: "Missing", url: `${folder}/missing.pdf` },
  { title: "Moved", url: `${folder}/moved.pdf` },
];

/** Documents to read, and files to share without reading them. */
export default observer(function DocumentsGallery() {
  const share = async (name: string) => {
    const isShared = await downloadAndShareFile(name, `${folder}/${name}`);
    showToaster({ message: isShared ? "Shared" : "Not shared", type: isShared ? "success" : "error" });
  };
  return (
    <div style={{ display: "grid", gap: 12 }}>
      {documents.map((document) => (
        <AppSecondaryButton
          key={document.title}
          label={document.title}
          onPress={() => appNavigator.open("/pdf_viewer", document)}
        />
      ))}
      <AppSecondaryButton label="Share one page" onPress={() => share("one-page.pdf")} />
      <AppSecondaryButton label="Share a missing one" onPress={() => share("missing.pdf")} />
    </div>
  );
});

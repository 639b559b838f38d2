import { sentText } from "#/design/base/texts/translation_helpers";
import type { LoaderPageSectionConfig } from "./page_sections";
import type { PaymentPageConfigResponse } from "./payment_page_config";

/** The texts and the picture of a loading screen. Texts are empty where the airline has given none. */
export interface LoadingScreen {
  readonly title: string;
  readonly description: string;
  /** The address of a picture. */
  readonly image: string;
}

type Section = Pick<LoaderPageSectionConfig, "attributes">;

/** The loading screen on the way to the page of a section; nothing when it is off. */
export function loadingScreen(section: Section | undefined): LoadingScreen | undefined {
  const loader = section?.attributes?.loader;
  return loader?.shouldDisplay && loader.attributes ? screenOf(section) : undefined;
}

/**
 * The loading screen before the confirmation page, which has one in any case. It holds its texts unless they are switched off.
 */
export function confirmationLoadingScreen(config: PaymentPageConfigResponse | undefined): LoadingScreen {
  const section = config?.data?.confirmationPage;
  return screenOf(section?.attributes?.loader?.shouldDisplay === false ? undefined : section);
}

function screenOf(section: Section | undefined): LoadingScreen {
  const { title, description, image = "" } = section?.attributes?.loader?.attributes ?? {};
  return { title: sentText(title), description: sentText(description), image };
}

import { trackButtonTap } from "#/analytics/tracking";
import { cleanAddress } from "#/core/report/report_cleaner";
import { DeleteMenu } from "#/design/base/panels/delete_menu";
import { cleanMarkup } from "#/design/base/texts/remote_markup";
import { openTextLink } from "#/design/base/texts/text_links";
import { handleNotificationCta } from "#/pages/navigation/call_to_action";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import type { ArgumentsOf } from "#/toolkit/routes";

const ROUTE = "/detail_page";

export class DetailCtrl extends BaseCtrl {
  readonly #shown: ArgumentsOf<typeof ROUTE>;

  constructor(shown: ArgumentsOf<typeof ROUTE>) {
    super();
    this.#shown = shown;
  }

  followCallToAction(): Promise<void> {
    this.#trackTap("CTA button");
    return handleNotificationCta(this.#shown.ctaValue);
  }

  /** Follows a link in the text. The reports know all of a text's links by the words of its first. */
  openLink(address: string): void {
    openTextLink(address);
    const words = cleanMarkup(this.#shown.content ?? "").querySelector("a")?.textContent;
    trackButtonTap(words ?? "", cleanAddress(address));
  }

  async openMenu(): Promise<void> {
    const { title = "" } = this.#shown;
    this.#trackTap("More button");
    const choice = await showSheet<"delete">(
      (close) => <DeleteMenu label={ownText`Delete ${title}`.trim()} onDelete={() => close("delete")} />,
      { label: ownText`More` },
    );
    if (!choice) return;
    this.#trackTap("Close more options");
    this.closePage(choice);
  }

  #trackTap(otherwise: string): void {
    trackButtonTap(this.#shown.ctaLabel || otherwise, ROUTE);
  }
}

import { openLinkTarget } from "#/core/link_target";
import { areaSettings } from "#/member/area/area_settings";
import { openCarryForwardNews, trackAreaTap } from "#/member/area/member_web_pages";
import type { CoBrandTexts } from "#/member/area/rules/co_brand_texts";
import { showInfoSheet } from "#/member/profile/shared/info_sheet";
import { translate } from "#/toolkit/translations";

const explain = (title: string, content: string, more: { confirm?: string; link?: string } = {}) =>
  showInfoSheet(
    {
      handle: "Pelora Bottom Sheet",
      title: translate(title),
      content: translate(content),
      confirm: translate(more.confirm ?? "my_account_bottom_sheet_profile_confirmation"),
      ...(more.link && { link: translate(more.link) }),
    },
    { fits: true },
  );

export async function explainPeloraMoney(): Promise<void> {
  trackAreaTap("Show Pelora Moeny Info BottomSheet");
  const { prepaidCardApp } = areaSettings;
  const way = await explain("pelora_money_bottom_sheet_title", "pelora_money_bottom_sheet_desc", {
    ...(prepaidCardApp && { link: "pelora_money_bottom_sheet_inline_title" }),
  });
  if (way === "link") await openLinkTarget(prepaidCardApp);
}

export async function explainCoBrandCard(
  { caption, description }: CoBrandTexts,
  link: string,
): Promise<void> {
  trackAreaTap("Show Pelora Corvessa Holder Info BottomSheet");
  const way = await explain(caption, description, { confirm: "pelora_holder_explore_more" });
  if (way) await openLinkTarget(link, { title: translate("co_brand_cards_title"), preventDuplicates: true });
}

export async function explainCarriedForward(): Promise<void> {
  trackAreaTap("Show Elite Points Carried Forward Info BottomSheet");
  const way = await explain(
    "pelora_elite_points_carried_forward_title",
    "pelora_elite_points_carried_forward_bottom_sheet_desc",
    { link: "pelora_elite_points_carried_forward_bottom_sheet_inline_title" },
  );
  if (way === "link") await openCarryForwardNews();
}

export async function explainPlatinumBalance(): Promise<void> {
  trackAreaTap("Show Platinum Balance Info BottomSheet");
  await explain("platinum_points_balance_dialog_title", "platinum_points_balance_dialog_message");
}

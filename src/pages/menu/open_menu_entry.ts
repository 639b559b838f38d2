import { trackButtonTap } from "#/analytics/tracking";
import { readAddress } from "#/core/addresses";
import { maintenanceActive } from "#/core/config/maintenance";
import { settings } from "#/core/settings";
import { checkFeatureMaintenance, showLoyaltyMaintenanceDialog } from "#/member/features/feature_maintenance";
import { getMemberFeature } from "#/member/features/member_feature";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";

/** Where an entry stands: on the home page, on the sheet with all shortcuts, or in the side menu. */
export type MenuPlace = "home" | "more" | "side";

/** The tag of entries that need the systems of the loyalty programme. */
const LOYALTY = "VTX";

/** The link of an entry in the side menu. Without one, the entry's tag says what it does. */
export const sideMenuLink = ({ navigate, navigateForemost }: QuickMenuShortcut): string | undefined =>
  navigateForemost ?? navigate;

/**
 * Opens an entry, and ends when what it has opened has closed. People are told when a feature is being worked on. `isOutdated`
 * says that the home page has to begin anew, should the entry lead to one of its tabs.
 */
export async function openMenuEntry(
  entry: QuickMenuShortcut,
  place: MenuPlace,
  isOutdated = false,
): Promise<void> {
  const { id, title, tag } = entry;
  const link = (place === "side" ? sideMenuLink(entry) : entry.navigate) ?? "";
  if (place === "side" && tag === LOYALTY && maintenanceActive()) {
    await showLoyaltyMaintenanceDialog(translate("pelora_maintenance_dialog_body"));
    return;
  }
  if (id && checkFeatureMaintenance(id)) return;
  if (place !== "side" && id === "zq_voucher") return openVouchers(link, place);
  if (!link) return;
  const opened = navigationInFront()?.navigateFromTab(link, "", title, isOutdated);
  trackTap(link, place);
  await opened;
}

/** Opens the vouchers: some members have the new shop already. */
async function openVouchers(link: string, place: MenuPlace): Promise<void> {
  const isNew = getMemberFeature("zq_voucher_new") !== undefined;
  const opened = appNavigator.open(isNew ? "/zqvoucher_new" : "/zqvoucher");
  trackButtonTap(link, "home", isNew && place === "home" ? { siteSection: "zq:app:zqvoucher" } : {});
  await opened;
}

function trackTap(link: string, place: MenuPlace): void {
  const name = readLink(link)?.searchParams.get("aep-content") || link;
  if (place === "home") trackButtonTap(link, "home");
  if (place === "more") trackButtonTap(name, "quickMenu");
  if (place === "side") trackButtonTap(name, "/menu", { section: "menu" });
}

/** The route that a link names: "/" and its first segment. */
export function routeOfLink(link: string): string {
  const [segment] = readLink(link)?.pathname.split("/").filter(Boolean) ?? [];
  return segment ? `/${segment}` : "";
}

const readLink = (link: string): URL | undefined =>
  readAddress(link.startsWith("/") ? settings.webSite + link : link);

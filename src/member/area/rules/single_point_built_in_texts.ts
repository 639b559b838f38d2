import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The sentences for members who lack a single point. The airline's own are about several. */
export default {
  en_GB: {
    pelora_status_desc_two_maintain_upgrade_single:
      "Earn {maintainPoints} elite point by {maintainDate} to stay {maintainTier}, or {upgradePoints} by {upgradeDate} to become {upgradeTier}.",
    pelora_status_desc_two_reach_plat_single: "Earn {points} elite point by {date} to stay {tier}.",
    pelora_status_desc_two_reach_single: "Earn {points} elite point by {date} to stay {tier}.",
    pelora_status_desc_two_upgrade_single: "Earn {points} elite point by {date} to become {tier}.",
  },
  fr_FR: {
    pelora_status_desc_two_maintain_upgrade_single:
      "Gagnez {maintainPoints} point élite d'ici le {maintainDate} pour rester {maintainTier}, ou {upgradePoints} d'ici le {upgradeDate} pour devenir {upgradeTier}.",
    pelora_status_desc_two_reach_plat_single:
      "Gagnez {points} point élite d'ici le {date} pour rester {tier}.",
    pelora_status_desc_two_reach_single: "Gagnez {points} point élite d'ici le {date} pour rester {tier}.",
    pelora_status_desc_two_upgrade_single: "Gagnez {points} point élite d'ici le {date} pour devenir {tier}.",
  },
} satisfies TranslationTables;

import { addToMonitoring } from "#/core/report/monitoring_state";
import { cleanText } from "#/core/report/report_cleaner";
import { whenQuiet } from "#/toolkit/quiet_work";

interface TapPlace {
  readonly section?: string | undefined;
  readonly subSection?: string | undefined;
  readonly siteSection?: string | undefined;
}

/** Copies a tap into remote monitoring, where it runs. Monitoring never learns who tapped. */
export function recordTapAction(elementName: string, route: string, place: TapPlace): void {
  const { section = "", subSection = "", siteSection = "" } = place;
  const nobody = { peloraId: "", tier: "", sessionID: "", countryCode: "" };
  whenQuiet(() =>
    addToMonitoring({
      kind: "action",
      text: cleanText(elementName),
      details: { route, section, subSection, ...nobody, siteSection },
    }),
  );
}

import type { RegulatorySectionCtrl } from "./regulatory_section_ctrl";

/** Whether the passport is of another country than people have told before. */
export function hasOtherNationality(sections: readonly RegulatorySectionCtrl[]): boolean {
  const nationalityIn = (name: string) =>
    sections.find((section) => section.name === name)?.contentOf("nationalityCode");
  const told = nationalityIn("nationalityInformation");
  const chosen = told && nationalityIn("travelDocument");
  return Boolean(chosen) && told !== chosen;
}

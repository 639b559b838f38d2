/** The page of the partner who sells the passes. It tells of the one named by "pass". */
const GUIDE: string =
  import.meta.env.AIRLINE_PASS_GUIDE ??
  `${location.origin.replace("//app.talvora.", "//www.partner.")}/guidebook`;

export function passGuideAddress(category: string): string {
  const address = new URL(GUIDE);
  address.searchParams.set("pass", category);
  return address.href;
}

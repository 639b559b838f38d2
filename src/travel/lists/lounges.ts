/** The codes of all services that open a lounge to people, in a booking, at check-in and on a boarding pass. */
const LOUNGES: readonly (string | undefined)[] = ["LOUG"];

export const isLounge = (serviceCode: string | undefined): boolean => LOUNGES.includes(serviceCode);

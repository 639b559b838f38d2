import type { Text } from "../home/local_content";

/** What each voucher says of itself, in both shops. */
export const terms: Text = ["One voucher for each visit.", "Un bon par visite."];

export const change: Text = ["No change is given.", "La monnaie n'est pas rendue."];

export const atTheTill: Text = ["Show its code at the till.", "Montrez son code à la caisse."];

export const howToUse: Text = [
  `<ol><li>Order it with your points.</li><li>${atTheTill[0]}</li></ol>`,
  `<ol><li>Commandez-le avec vos points.</li><li>${atTheTill[1]}</li></ol>`,
];

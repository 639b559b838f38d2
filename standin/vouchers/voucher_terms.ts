import type { Text } from "../home/local_content";

/** What each voucher says of itself, in both shops. */
export const terms: Text = ["One voucher for each visit.", "Un bon par visite."];

export const change: Text = ["No change is given.", "La monnaie n'est pas rendue."];

export const atTheTill: Text = ["Show its code at the till.", "Montrez son code à la caisse."];

/** Some places have a code for the phone to scan, and want to see none. */
export const atTheCounter: Text = ["Scan the code at the counter.", "Scannez le code au comptoir."];

export const howToUse = ([english, french]: Text): Text => [
  `<ol><li>Order it with your points.</li><li>${english}</li></ol>`,
  `<ol><li>Commandez-le avec vos points.</li><li>${french}</li></ol>`,
];

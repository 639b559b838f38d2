import type { Voucher } from "./catalogue";

const option = (id: string, name: string, points: number, more = {}) => ({
  id,
  name: [name, name] as const,
  points,
  ...more,
});

/** Vouchers that have options, or whose order is refused, refused late or not answered. */
export const special: readonly Voucher[] = [
  {
    id: "HOTEL-1",
    name: ["Night in a hotel", "Une nuit à l'hôtel"],
    text: [
      "<p>A room for two, with <b>breakfast</b>.</p><script>alert('no')</script>",
      "<p>Une chambre pour deux, <b>petit-déjeuner</b> compris.</p>",
    ],
    points: 8000,
    picture: "mountains",
    category: "shops",
    limit: 5,
    voucherType: "CODE",
    options: [
      option("HOTEL-1-S", "Standard", 8000, { redeemed: 150, limit: 100 }),
      option("HOTEL-1-D", "Deluxe", 12_500, {
        text: ["&lt;p&gt;With a view of the lake&lt;/p&gt;", "&lt;p&gt;Avec vue sur le lac&lt;/p&gt;"],
      }),
    ],
  },
  ...["5001", "5002", "5011", "5012", "5013"].map(
    (code): Voucher => ({
      id: `REFUSED-${code}`,
      name: [`Refused with ${code}`, `Refusé avec ${code}`],
      points: 100,
      category: "testers",
      voucherType: "CODE",
      order: { refusal: code },
    }),
  ),
  {
    id: "SILENT-1",
    name: ["Ordered without an answer", "Commandé sans réponse"],
    points: 100,
    category: "testers",
    voucherType: "CODE",
    order: { isSilent: true },
  },
  {
    id: "LATE-1",
    name: ["Refused after ten seconds", "Refusé après dix secondes"],
    points: 100,
    category: "testers",
    voucherType: "CODE",
    order: { refusal: "5001", after: 10_000 },
  },
];

/** What the wallet of "gold" holds besides: each is used in its own way. */
export const ownedSpecials: readonly Voucher[] = [
  {
    id: "GIFT-1",
    name: ["Gift card", "Carte cadeau"],
    text: ["For books and maps", "Pour des livres et des cartes"],
    picture: "book",
    category: "shops",
    voucherType: "ZQGIFTCARD",
    codes: { CARDNUMBER: "6331 0042 1187", PIN: "4711" },
  },
  {
    id: "LINK-1",
    name: ["Film to stream", "Film à regarder"],
    picture: "ticket",
    category: "concerts",
    voucherType: "CODE",
    codes: { URL: "http://www.partner.localhost:4800/film?code=AB12" },
  },
  {
    id: "BARCODE-1",
    name: ["Bakery", "Boulangerie"],
    picture: "plate",
    category: "eats",
    voucherType: "CODE",
    codes: { BARCODE: "4006381333931" },
  },
  {
    id: "REFERENCE-1",
    name: ["Flowers", "Fleurs"],
    text: ["Tell the florist the code", "Donnez le code au fleuriste"],
    picture: "flower",
    category: "shops",
    voucherType: "CODE",
    codes: { VOUCHERCODE: "TULIP-42", REFERENCE: "R-20931" },
  },
  {
    id: "LONG-1",
    name: ["Garden centre", "Jardinerie"],
    picture: "flower",
    category: "shops",
    voucherType: "CODE",
    codes: { VOUCHERCODE: "GARDEN-2030-SPRING-0042-1187-9930-XK" },
  },
  {
    id: "PLACE-1",
    name: ["Museum", "Musée"],
    text: ["Scan the code at the counter", "Scannez le code au comptoir"],
    picture: "ticket",
    category: "concerts",
    voucherType: "SCAN",
    isQRValidation: true,
    places: ["MUSEUM-HARBOUR", "MUSEUM-CASTLE"],
  },
  {
    id: "UNHEARD-1",
    name: ["Used without an answer", "Utilisé sans réponse"],
    category: "testers",
    voucherType: "CODE",
    use: { isSilent: true },
  },
  {
    id: "REFUSED-USE",
    name: ["Can't be used today", "Inutilisable aujourd'hui"],
    category: "testers",
    voucherType: "CODE",
    use: { refusal: "The shop is closed today" },
  },
];

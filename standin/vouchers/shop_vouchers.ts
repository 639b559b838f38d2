import type { Thing } from "../design/drawings";
import type { Text } from "../home/local_content";
import type { Voucher } from "./catalogue";

const shops: readonly (readonly [id: string, picture: Thing, points: number, name: Text, text: Text])[] = [
  ["FLORIST-1", "flower", 1800, ["Florist", "Fleuriste"], ["A bunch of the season", "Un bouquet de saison"]],
  [
    "TOYS-1",
    "parcel",
    3000,
    ["Toy shop", "Magasin de jouets"],
    ["20% off, gift wrap included", "20 % de réduction, paquet cadeau compris"],
  ],
  [
    "CASES-1",
    "case",
    5200,
    ["Luggage shop", "Maroquinerie"],
    ["25% off any suitcase", "25 % sur toutes les valises"],
  ],
  [
    "KITCHEN-1",
    "plate",
    2900,
    ["Kitchen shop", "Arts de la table"],
    ["15% off plates and pans", "15 % sur la vaisselle"],
  ],
  [
    "RAIN-1",
    "umbrella",
    2400,
    ["Umbrella maker", "Fabricant de parapluies"],
    ["A repair, or 20% off a new one", "Une réparation, ou 20 % sur un neuf"],
  ],
  [
    "CHAIRS-1",
    "lounge",
    9500,
    ["Furniture house", "Maison du meuble"],
    ["10% off armchairs and lamps", "10 % sur les fauteuils et les lampes"],
  ],
  [
    "STORE-1",
    "tag",
    4000,
    ["Department store", "Grand magasin"],
    ["10% off on every floor", "10 % à tous les étages"],
  ],
  [
    "TRAINS-1",
    "train",
    3600,
    ["Model trains", "Trains miniatures"],
    ["A starter set at half price", "Un coffret de départ à moitié prix"],
  ],
];

export const shopVouchers = shops.map(
  ([id, picture, points, name, text]): Voucher => ({
    id,
    name,
    text,
    points,
    picture,
    category: "shops",
    voucherType: "CODE",
    // The campaign "Rainy days" has the umbrella, too.
    ...(picture === "umbrella" && { campaign: 2 }),
  }),
);

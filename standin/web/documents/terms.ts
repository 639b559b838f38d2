import type { PdfPageText } from "./pdf_file";

const PARAGRAPHS = [
  "These terms say what you can expect from us and what we expect from you. Where the law of the country you travel from gives you more, the law holds.",
  "Your ticket is valid for one year from the day of issue. It belongs to the person named on it and can't be given to somebody else. A name that was misspelt is corrected free of charge until check-in opens.",
  "You may change the date of your journey up to three hours before departure. We charge the difference between the fares, and a fee where your fare has one. After departure, only taxes are refunded.",
  "Each piece of checked baggage may weigh up to 23 kg and measure 158 cm in all. Keep medicine, keys, documents and valuables in your cabin bag, which has to fit under the seat in front of you.",
  "When your flight is cancelled or more than three hours late, you choose between a later flight, another route and your money back. Until then we provide meals and, where you have to stay, a hotel.",
  "Points are credited within five working days of your flight. Claims for missing points reach us up to six months later. Points that were bought or transferred don't count towards your tier.",
  "Write to us within seven days when baggage is damaged, and within 21 days when it is late. Our answer takes no longer than four weeks. Should it not satisfy you, an independent board decides.",
];

const LINE = 88;

/** Pages of believable terms, each a section of its own. */
export function termsOf(title: string, pageCount: number): PdfPageText[] {
  return Array.from({ length: pageCount }, (_, page) => {
    const paragraphs = PARAGRAPHS.map((_, place) => PARAGRAPHS[(page + place) % PARAGRAPHS.length] ?? "");
    const heading = page ? `Section ${page + 1}` : title;
    return [
      heading,
      ...paragraphs.flatMap((text, place) => [...wrap(`${page + 1}.${place + 1} ${text}`), ""]),
    ];
  });
}

const wrap = (text: string): string[] => text.match(new RegExp(`.{1,${LINE}}(?:\\s|$)`, "g")) ?? [];

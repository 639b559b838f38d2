type Table = Readonly<Record<string, string>>;

const files = import.meta.glob<Table>("../**/*.booking.json", { eager: true, import: "default" });

/** The texts of the pages by locale: each page brings its own, in files such as "fares.en_GB.booking.json". */
export const bookingTexts: Readonly<Record<string, Table>> = collectTexts();

function collectTexts(): Record<string, Table> {
  const tables: Record<string, Table> = {};
  for (const [file, table] of Object.entries(files)) {
    const locale = file.split(".").at(-3) as string;
    tables[locale] = { ...tables[locale], ...table };
  }
  return tables;
}

import { fail } from "../core/failure";
import { atOwnPort } from "../core/own_port";
import { Service } from "../core/service";
import { bookingSwitches } from "./booking_switches";

type Table = Readonly<Record<string, string>>;

/** The texts of the pages: each page brings its own, in files such as "fares.en_GB.booking.json". */
const texts = import.meta.glob<Table>("../**/*.booking.json", { eager: true, import: "default" });

export const service = new Service();

service.gateway.get("/api/zq/mobile-app/configs/translations/booking", (call) => {
  if (call.memory(bookingSwitches).failingBookingList === "translation_booking")
    fail(503, "503", "The texts fail, as switched on at the desk");
  const tables: Record<string, Table> = {};
  for (const [file, table] of Object.entries(texts)) {
    const locale = file.split(".").at(-3) as string;
    tables[locale] = { ...tables[locale], ...table };
  }
  return atOwnPort(call, tables);
});

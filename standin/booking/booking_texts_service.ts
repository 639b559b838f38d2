import { fail } from "../core/failure";
import { atOwnPort } from "../core/own_port";
import { Service } from "../core/service";
import { bookingSwitches } from "./booking_switches";
import { bookingTexts } from "./booking_texts";

export const service = new Service();

service.gateway.get("/api/zq/mobile-app/configs/translations/booking", (call) => {
  if (call.memory(bookingSwitches).failingBookingList === "translation_booking")
    fail(503, "503", "The texts fail, as switched on at the desk");
  return atOwnPort(call, bookingTexts);
});

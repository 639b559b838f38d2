import { Service } from "../core/service";
import { notificationSwitches } from "./notification_switches";

/** Places around whoever asks. Of the third, nobody knows where it lies. */
export const service = new Service();

service.edge.get("/placesedgequery", (call) => {
  const [latitude, longitude] = [Number(call.query.latitude), Number(call.query.longitude)];
  const address = { country: "DV", city: "Kelvara", street: "", state: "", category: "airport" };
  const places = [
    ["poi-1", "Terminal 1", latitude + 0.01, longitude, 300, "library", 1],
    ["poi-2", "Lounge | East", latitude, longitude + 0.01, 150, "library", 2],
    ["poi-3", "Somewhere", "unknown", longitude, 150, "library", 3],
  ];
  const isEmpty = call.memory(notificationSwitches).places === "none";
  return { places: { pois: isEmpty ? [] : places.map((p) => ({ p, x: address })) } };
});

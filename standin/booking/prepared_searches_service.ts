import { fail } from "../core/failure";
import { Service } from "../core/service";
import { preparedSearch } from "./prepared_searches";

export const service = new Service();

service.engine.get("/config/booking/simulations/:id", (call) => {
  call.needsClient();
  return { data: preparedSearch(call.param("id")) ?? fail(404, "404", "There is no such prepared search") };
});

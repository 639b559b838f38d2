import { PROBES } from "./addresses";
import { noContent, Service } from "./service";

export const service = new Service();

for (const address of PROBES) service.get(address, noContent);

import { CLIENT_ECHO, ECHO, MEMBER_ECHO } from "./addresses";
import { Service } from "./service";

export const service = new Service();

for (const base of [service.gateway, service.site, service.engine])
  base.all(`${ECHO}/*`, ({ received }) => received);

service.gateway.all(`${MEMBER_ECHO}/*`, (call) => {
  call.needsMember();
  return call.received;
});

service.engine.all(`${CLIENT_ECHO}/*`, (call) => {
  call.needsClient();
  return call.received;
});

import { settings } from "#/core/settings";
import type { Timing } from "#/toolkit/timing";
import { createServiceClient } from "./api_services";

const address = `${settings.hosts.gateway}/echo`;

async function elapsed(run: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await run();
  return performance.now() - start;
}

export default {
  name: "a call, beyond a bare fetch",
  limit: 5,
  run: async () => {
    const client = createServiceClient("mobile");
    const bare = await elapsed(async () => (await fetch(address)).json());
    return (await elapsed(() => client.call(address))) - bare;
  },
} satisfies Timing;

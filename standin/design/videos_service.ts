import { readFile } from "node:fs/promises";
import { fail } from "../core/failure";
import { Service } from "../core/service";

/**
 * A short silent video of the airline's site: "/videos/waves.mp4". Below "/videos/broken/" it breaks off half-way; any
 * other name is missing.
 */
export const service = new Service();

service.site.get("/videos/waves.mp4", async () => send(await readWaves()));

service.site.get("/videos/broken/waves.mp4", async () => {
  const waves = await readWaves();
  return send(waves.subarray(0, waves.length / 2));
});

service.site.get("/videos/:name", (call) => fail(404, "404", `There is no video "${call.param("name")}"`));

const readWaves = () => readFile(new URL("videos/waves.mp4", import.meta.url));

const send = (content: BodyInit) =>
  new Response(content, { headers: { "Content-Type": "video/mp4", "Cache-Control": "no-cache" } });

import { installPackages, root } from "./setup.mjs";

installPackages();
const { createServer } = await import("vite");
const server = await createServer({ root });
await server.listen();
server.printUrls();
server.bindCLIShortcuts({ print: true });

import { port } from "./port";

interface Device {
  getInfo(): Promise<DeviceInfo>;
  getId(): Promise<{ identifier: string }>;
}

export interface DeviceInfo {
  readonly name?: string;
  readonly model: string;
  readonly manufacturer: string;
  readonly osVersion: string;
}

/** What a phone says of itself. A browser keeps that to itself. */
const device = port<Device>("Device", () => ({
  getInfo: async () => ({ model: "", manufacturer: "", osVersion: "" }),
  getId: async () => ({ identifier: "" }),
}));

export async function readDevice(): Promise<DeviceInfo & { readonly identifier: string }> {
  const [info, { identifier }] = await Promise.all([device.getInfo(), device.getId()]);
  return { ...info, identifier };
}

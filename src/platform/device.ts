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

interface DeviceBrand {
  readBrand(): Promise<{ value: string }>;
}

const deviceBrand = port<DeviceBrand>("DeviceBrand", () => ({ readBrand: async () => ({ value: "" }) }));

export async function readDevice(): Promise<
  DeviceInfo & { readonly identifier: string; readonly brand: string }
> {
  const [info, { identifier }, { value: brand }] = await Promise.all([
    device.getInfo(),
    device.getId(),
    deviceBrand.readBrand(),
  ]);
  return { ...info, identifier, brand };
}

import { port } from "./port";

export interface DevicePosition {
  /** Latitude and longitude are in degrees. */
  readonly latitude: number;
  readonly longitude: number;
}

interface Geolocation {
  getCurrentPosition(options: { enableHighAccuracy: boolean }): Promise<{ coords: DevicePosition }>;
}

/** Where a browser is, for tests: its true position takes a permission that they can't give. */
export const browserPosition: { current?: DevicePosition } = {};

const geolocation = port<Geolocation>("Geolocation", () => ({
  async getCurrentPosition(options) {
    if (browserPosition.current) return { coords: browserPosition.current };
    const { coords } = await new Promise<GeolocationPosition>((found, failed) =>
      navigator.geolocation.getCurrentPosition(found, failed, { ...options, timeout: 10_000 }),
    );
    return { coords: { latitude: coords.latitude, longitude: coords.longitude } };
  },
}));

/** Where the phone is, as exactly as it can tell. Rejects when it can't, or may not. */
export const readPosition = async (): Promise<DevicePosition> =>
  (await geolocation.getCurrentPosition({ enableHighAccuracy: true })).coords;

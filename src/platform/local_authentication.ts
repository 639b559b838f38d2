import { port } from "./port";

interface LocalAuthentication {
  isAvailable(): Promise<{ available: boolean }>;
  authenticate(options: {
    localizedReason: string;
    useErrorDialogs: boolean;
    stickyAuth: boolean;
    sensitiveTransaction: boolean;
    biometricOnly: boolean;
  }): Promise<{ authenticated?: boolean }>;
}

/** How a check would end at a desk, where nothing can be checked. */
export const browserBiometrics: { check: "none" | "passes" | "refuses" } = { check: "none" };

const localAuthentication = port<LocalAuthentication>("LocalAuthentication", () => ({
  isAvailable: async () => ({ available: browserBiometrics.check !== "none" }),
  authenticate: async () => ({ authenticated: browserBiometrics.check === "passes" }),
}));

/** Whether the phone can tell its owner by finger or face. */
export const canCheckBiometrics = async (): Promise<boolean> =>
  (await localAuthentication.isAvailable()).available;

/** Has the phone look at finger or face, and answers whether it was its owner. The phone shows the reason. */
export async function checkBiometrics(localizedReason: string): Promise<boolean> {
  const { authenticated } = await localAuthentication.authenticate({
    localizedReason,
    useErrorDialogs: true,
    stickyAuth: true,
    sensitiveTransaction: true,
    biometricOnly: true,
  });
  return authenticated === true;
}

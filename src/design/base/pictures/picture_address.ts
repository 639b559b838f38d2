import { useEffect, useState } from "react";
import { readAddress } from "#/core/addresses";
import { settings } from "#/core/settings";
import { fetchFile } from "#/platform/airline_http";
import { onPictureRetry } from "./lost_pictures";

export type PictureHeaders = Readonly<Record<string, string>>;

/**
 * Where an `<img>` finds the picture. One that needs headers is fetched first, if it lies with the airline: no one
 * else gets them. What can't be fetched is left to the `<img>` and its error.
 */
export function usePictureAddress(address: string, headers?: PictureHeaders): string | undefined {
  const [found, setFound] = useState<{ address: string; local: string }>();
  const [tries, setTries] = useState(1);
  const sent = headers && isAirlineAddress(address) ? JSON.stringify(headers) : undefined;

  useEffect(() => {
    if (!sent) return;
    const leaving = new AbortController();
    let local = address;
    let giveUp = () => {};
    void fetchPicture(address, JSON.parse(sent), leaving.signal)
      .catch(() => {
        if (!leaving.signal.aborted) giveUp = onPictureRetry(() => setTries(tries + 1));
        return address;
      })
      .then((fetched) => {
        local = fetched;
        if (leaving.signal.aborted) release(local);
        else setFound({ address, local });
      });
    return () => {
      leaving.abort();
      giveUp();
      release(local);
    };
  }, [address, sent, tries]);

  if (!sent) return address;
  return found?.address === address ? found.local : undefined;
}

async function fetchPicture(address: string, headers: PictureHeaders, signal: AbortSignal): Promise<string> {
  return URL.createObjectURL(await fetchFile(address, headers, signal));
}

function release(local: string): void {
  if (local.startsWith("blob:")) URL.revokeObjectURL(local);
}

function isAirlineAddress(address: string): boolean {
  const url = readAddress(address);
  return Object.values(settings.hosts).some((base) => url?.href.startsWith(`${new URL(base).href}/`));
}

import { loadOnce } from "#/toolkit/load_once";
import { useIdleFetch } from "#/toolkit/use_idle_fetch";

/** The forms for changing a search are large, and few people need them. */
export const loadModifySearch = loadOnce(() => import("./open_modify_search"));

/** For pages with a way to them: a tap finds them there. */
export const useModifySearch = (isOffered: boolean): void =>
  useIdleFetch(isOffered ? loadModifySearch : undefined);

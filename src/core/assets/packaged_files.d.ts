declare module "virtual:packaged_files" {
  /** Where all packaged files lie, with a slash at its end. */
  export const folder: string;
  /** { svg: "add_blue/close" } */
  export const namesByExtension: Record<string, string>;
}

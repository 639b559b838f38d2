export interface ApiResponse<Result> {
  readonly statusCode: number;
  readonly statusText: string;
  /** By lower-case names. */
  readonly headers: Readonly<Record<string, string>>;
  readonly bodyText: string;
  readonly body: Result;
}

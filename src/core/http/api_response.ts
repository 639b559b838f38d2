export interface ApiResponse<Result> {
  readonly statusCode: number;
  readonly statusText: string;
  /** The answer's headers, by their names in lower case. */
  readonly headers: Readonly<Record<string, string>>;
  readonly bodyText: string;
  readonly body: Result;
}

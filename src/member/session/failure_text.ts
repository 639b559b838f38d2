import { isApiErrorMap } from "#/core/http/api_error";
import { errorText } from "#/core/report/report_cleaner";

/** What a service says of its failure, else what kind it was. */
export const failureText = (error: unknown): string =>
  (isApiErrorMap(error) && (error.message || error.tag)) || errorText(error);

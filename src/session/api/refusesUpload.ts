import { isRecord } from "../isRecord";
import { ApiError } from "./ApiError";
import { mayHaveArrived } from "./mayHaveArrived";
import { pinProblem } from "./pinProblem";

/**
 * Whether a request may have been refused because of the upload that one of its fields names: the server doesn't keep
 * for long what belongs to nothing. The next try then needs a new upload, or it is refused as well.
 */
export function refusesUpload(error: unknown, field: string): boolean {
  if (!(error instanceof ApiError) || mayHaveArrived(error) || pinProblem(error) !== null) return false;
  const said = isRecord(error.body) ? error.body.error : null;
  const fields: unknown = isRecord(said) ? said.fields : null;
  if (!Array.isArray(fields) || fields.length === 0) return true;
  return fields.some((one: unknown) => isRecord(one) && Array.isArray(one.path) && one.path.includes(field));
}

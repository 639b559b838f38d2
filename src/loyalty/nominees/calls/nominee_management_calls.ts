import { fillPath } from "#/core/addresses";
import { createServiceClient } from "#/core/http/api_services";
import { UPLOAD_TIME } from "#/core/http/time_limit";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { settings } from "#/core/settings";
import type { PickedFile } from "#/design/forms/files/file_check";
import {
  type NomineeEntryRemoval,
  type NomineeRelationship,
  type NomineeRequestType,
  NomineeSaveResponse,
  relationships,
  requestTypes,
} from "#/loyalty/nominees/records/nominee_requests";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { nomineesStanding, submissionStanding } from "./standings";

const MANAGEMENT = `${settings.hosts.gateway}/api/rest/mobileservices/member/nominee-management`;
const SUBMISSION = `${MANAGEMENT}/add-new-nominees`;
const ENTRY = `${MANAGEMENT}/add-new-nominees/{0}`;
const ADD_TO_POOL = `${MANAGEMENT}/add-to-pool`;

export interface AddNomineeRequest {
  readonly requestType: NomineeRequestType;
  readonly newNomineePeloraId: string;
  readonly identityDocument: PickedFile;
  /** The airline's name for the submission. Empty for the first nominee, who opens it. */
  readonly submissionId: string;
  /** The membership number of the nominee whose place the new one takes. */
  readonly existingNomineePeloraId?: string | undefined;
  /** The application for the member's pool, where the nominee is to join that, too. */
  readonly pool?: PoolApplication | undefined;
}

interface PoolApplication {
  readonly relationship: NomineeRelationship;
  readonly contribution: number;
  readonly signedConsentForm: PickedFile;
}

export interface AddToPoolRequest extends PoolApplication {
  readonly nomineePeloraId?: string | undefined;
}

/** The form that the service wants, with its fields in the order given. */
function formOf(fields: Readonly<Record<string, string | number | PickedFile | undefined>>): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value === undefined) continue;
    form.append(name, value instanceof File ? asBytes(value) : String(value));
  }
  return form;
}

/** A document as mere bytes. The service wants it so, whatever the phone takes it for. */
const asBytes = (file: PickedFile) => new File([file], file.name, { type: "application/octet-stream" });

/** Saves one nominee of a submission. Another one with the same index takes the place of the first. */
export async function updateNomineeRequest(
  index: number,
  { requestType, newNomineePeloraId, identityDocument, submissionId, ...rest }: AddNomineeRequest,
): Promise<NomineeSaveResponse> {
  const { existingNomineePeloraId, pool } = rest;
  const body = formOf({
    type: requestTypes[requestType].value,
    newNomineePeloraId,
    identityDocument,
    shouldAddToPool: pool ? "yes" : "",
    submissionId,
    existingNomineePeloraId,
    addToPoolRelationship: pool && relationships[pool.relationship].value,
    addToPoolContribution: pool?.contribution,
    addToPoolSignedConsentForm: pool?.signedConsentForm,
  });
  const service = createServiceClient("member", { timeout: UPLOAD_TIME });
  const answer = await service.call(fillPath(ENTRY, String(index)), {
    method: "post",
    changes: submissionStanding,
    body,
    decoder: NomineeSaveResponse,
  });
  return answer.body;
}

/** The code by which the airline says that there is nobody in this place of the submission. */
const NOBODY_THERE = "400009";

export async function deleteNomineeRequest(index: number, body: NomineeEntryRemoval): Promise<void> {
  await getPeloraRemoteDataSource().call(fillPath(ENTRY, String(index)), {
    method: "delete",
    changes: submissionStanding,
    isDone: ({ code }) => code === NOBODY_THERE,
    body,
    ...unlessPutOff,
  });
}

/** Hands in all that was saved. */
export async function addNewNominee(submissionId: string): Promise<void> {
  await getPeloraRemoteDataSource().call(SUBMISSION, {
    method: "post",
    changes: nomineesStanding,
    body: { submissionId },
    ...unlessPutOff,
  });
}

/** Asks the airline to let a nominee into the member's pool. */
export async function addToPointsPool(request: AddToPoolRequest): Promise<void> {
  const body = formOf({
    relationship: relationships[request.relationship].value,
    contribution: request.contribution,
    nomineePeloraId: request.nomineePeloraId,
    signedContentForm: request.signedConsentForm,
  });
  await createServiceClient("member", { timeout: UPLOAD_TIME }).call(ADD_TO_POOL, {
    method: "post",
    changes: nomineesStanding,
    body,
  });
}

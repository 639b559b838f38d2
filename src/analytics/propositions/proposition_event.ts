import { analyticsSettings } from "#/analytics/analytics_settings";
import { type IdentityMap, readEdgeIdentityMap } from "#/analytics/edge/edge_identity";
import { buildWebIdentityQuery } from "#/analytics/web_identity";
import { BaseService } from "#/core/http/base_service";
import type { TargetScopeProposition } from "./target_proposition";

type Propositions = readonly TargetScopeProposition[];
type PropositionEventKind = "impression" | "click";

const EdgeInteractClient = new BaseService();

/** Tells that something chosen for this visitor is shown. Rejects when that can't be told. */
export const sendPropositionDisplay = (propositions: Propositions): Promise<boolean> =>
  sendPropositionEvent(propositions, "impression");

/** Tells that people have tapped what was chosen for them. Rejects when that can't be told. */
export const sendPropositionInteract = (propositions: Propositions): Promise<boolean> =>
  sendPropositionEvent(propositions, "click");

async function sendPropositionEvent(
  propositions: Propositions,
  kind: PropositionEventKind,
): Promise<boolean> {
  const { interactAddress, organisationId, datastreamId } = analyticsSettings;
  await EdgeInteractClient.call(interactAddress, {
    method: "post",
    changes: undefined,
    headers: { ...buildWebIdentityQuery(), ...(organisationId && { "x-gw-ims-org": organisationId }) },
    query: { dataStreamId: datastreamId },
    body: { event: { xdm: propositionXdm(propositions, kind, readEdgeIdentityMap()) } },
  });
  return true;
}

/** The propositions of one banner as one: with the first id and scope there are, and the last one's details. */
export function propositionXdm(
  propositions: Propositions,
  kind: PropositionEventKind,
  identityMap: IdentityMap,
): object {
  const isClick = kind === "click";
  const scope = propositions.find(({ scopeId }) => scopeId)?.scopeId ?? null;
  const details = propositions.at(-1)?.scopeDetails;
  return {
    eventType: `decisioning.${isClick ? "propositionInteract" : "propositionDisplay"}`,
    identityMap,
    timestamp: new Date().toISOString(),
    _experience: {
      decisioning: {
        propositionEventType: isClick ? { interact: 1 } : { display: 1 },
        propositions: [
          {
            id: propositions.find(({ id }) => id)?.id ?? null,
            scope,
            scopeDetails: {
              scopeId: scope,
              ...(details && { ...details, characteristics: tokenOf(details.characteristics, isClick) }),
            },
          },
        ],
      },
    },
  };
}

type Characteristics = NonNullable<TargetScopeProposition["scopeDetails"]>["characteristics"];

/** The one token that this kind of event needs. */
const tokenOf = (characteristics: Characteristics, isClick: boolean): object =>
  isClick
    ? { clickToken: characteristics?.clickToken ?? null }
    : { displayToken: characteristics?.displayToken ?? characteristics?.eventToken ?? null };

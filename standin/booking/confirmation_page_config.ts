import type { PageDocuments } from "./page_documents";

export default { confirmation: { shareItineraryFeature: { isEnabled: true } } } satisfies PageDocuments;

import { hasLocalKeys, removeLocalKeys } from "./local_settings";
import { memoryCacheRemoveAll } from "./memory_cache";
import { closeMemberEntries, OF_MEMBER } from "./owner";
import { deleteSecureBoxes, hasSecureBoxes } from "./secure_store";

/** Deletes all that the phone keeps of the member. The secrets go in one step: either all of them are left or none. */
export async function deleteMemberEntries(): Promise<void> {
  closeMemberEntries();
  memoryCacheRemoveAll(OF_MEMBER);
  const secretsDeleted = deleteSecureBoxes(OF_MEMBER);
  await removeLocalKeys(OF_MEMBER);
  await secretsDeleted;
}

export const hasMemberEntries = async (): Promise<boolean> =>
  hasLocalKeys(OF_MEMBER) || (await hasSecureBoxes(OF_MEMBER));

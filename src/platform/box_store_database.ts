const DATABASE = "secureTable";

let opening: Promise<IDBDatabase> | undefined;

function open(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => {
      request.result.createObjectStore("boxes");
      request.result.createObjectStore("keys");
    };
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const database = request.result;
      const forget = () => {
        opening = undefined;
      };
      // Whoever clears the app's data would wait for this connection for ever.
      database.onversionchange = () => {
        database.close();
        forget();
      };
      database.onclose = forget;
      resolve(database);
    };
  });
}

/** Makes one request in a transaction of its own and answers when its outcome is kept. */
export async function inDatabase<Result>(
  store: "boxes" | "keys",
  mode: IDBTransactionMode,
  ask: (store: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  opening ??= open().catch((error) => {
    opening = undefined;
    throw error;
  });
  const transaction = (await opening).transaction(store, mode);
  const request = ask(transaction.objectStore(store));
  // Without this, the change would wait for the page to hear how the request ended, and be lost when the app is closed before.
  if (mode === "readwrite" && store === "boxes") transaction.commit();
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error ?? request.error);
  });
}

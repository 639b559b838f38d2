// Runs before each test file: nothing that an earlier one stored is left.
localStorage.clear();
sessionStorage.clear();
for (const cookie of await cookieStore.getAll()) await cookieStore.delete(cookie.name as string);
for (const { name } of await indexedDB.databases()) {
  const deletion = indexedDB.deleteDatabase(name as string);
  await new Promise((done) => deletion.addEventListener("success", done));
}

export {};

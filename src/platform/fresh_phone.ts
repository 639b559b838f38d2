// This runs before each test file, so that nothing is left of what an earlier one stored.
localStorage.clear();
sessionStorage.clear();
for (const cookie of await cookieStore.getAll()) {
  const name = cookie.name as string;
  await cookieStore.delete(name);
  // Some cookies belong to all sites of the airline. Without the one that names the browser, its next call meets a fresh
  // airline.
  await cookieStore.delete({ name, domain: "talvora.localhost" });
}
for (const { name } of await indexedDB.databases()) {
  const deletion = indexedDB.deleteDatabase(name as string);
  await new Promise((done) => deletion.addEventListener("success", done));
}

export {};

/** "2h 30m", and "45m" below an hour. */
export function formatDurationSeconds(seconds: number): string {
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  return `${hours > 0 ? `${hours}h ` : ""}${String(minutes % 60).padStart(2, "0")}m`;
}

/** "2h 30m", and "45m" below an hour. */
export function formatDurationSeconds(seconds: number): string {
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  return `${hours > 0 ? `${hours}h ` : ""}${String(minutes % 60).padStart(2, "0")}m`;
}

/** "02h 05min", and "45min" below an hour: how long a whole trip takes. */
export function formatTripDuration(seconds: number): string {
  const minutes = Math.floor(seconds / 60);
  const twoDigits = (number: number) => String(number).padStart(2, "0");
  const rest = `${twoDigits(minutes % 60)}min`;
  return minutes < 60 ? rest : `${twoDigits(Math.floor(minutes / 60))}h ${rest}`;
}

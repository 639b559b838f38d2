interface AnswerCache<Answer> {
  get(key: string): Answer | undefined;
  set(key: string, answer: Answer): unknown;
  clear(): void;
}

/**
 * The answer for a key: the one in memory, or a new one that takes its place. A cache holds only the latest, and nothing
 * without a key, since another cart could get that.
 */
export async function latestAnswer<Answer>(
  cache: AnswerCache<Answer>,
  key: string,
  fetchAnswer: () => Promise<Answer>,
): Promise<Answer> {
  const known = key ? cache.get(key) : undefined;
  if (known !== undefined) return known;
  cache.clear();
  const answer = await fetchAnswer();
  // An answer for another key may have been asked for meanwhile.
  cache.clear();
  if (key) cache.set(key, answer);
  return answer;
}

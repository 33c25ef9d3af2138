/** A list from a server that leaves lists out, or puts empty entries in, whatever its schema says. */
export const withoutNulls = <Entry>(entries: readonly (Entry | null)[] | null): Entry[] =>
  (entries ?? []).filter(entry => entry !== null);

const isRecordOrEmpty = (value: unknown) => value === null || (typeof value === 'object' && !Array.isArray(value));

/**
 * Takes the empty entries out of an answer's lists of records, however deep they lie: readers ask each entry for its
 * fields. In other lists, as the rows and cells of a table, the place counts. Changes the answer itself.
 */
export function dropEmptyEntries<Answer>(answer: Answer, isRow = false): Answer {
  if (typeof answer !== 'object' || answer === null) return answer;
  const isList = Array.isArray(answer);
  if (isList && !isRow && answer.includes(null) && answer.every(isRecordOrEmpty)) {
    answer.splice(0, answer.length, ...answer.filter(entry => entry !== null));
  }
  for (const part of Object.values(answer)) dropEmptyEntries(part, isList);
  return answer;
}

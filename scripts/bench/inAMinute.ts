/** Fails when the answer isn't there within a minute: what a measure waits for may never come. */
export function inAMinute<Answer>(work: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('There was no answer for a minute')), 60_000);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

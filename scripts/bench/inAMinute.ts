/** Without this limit, a missing event would block the measurement forever. */
export function withinAMinute<Answer>(work: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('There was no answer for a minute')), 60_000);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Ends with the task, however that went, and at the latest after so many seconds: a service that hangs holds up nothing. */
export function withinLimit(seconds: number, task: Promise<unknown>): Promise<void> {
  return new Promise(resolve => {
    const timer = setTimeout(resolve, seconds * 1000);
    const finish = () => {
      clearTimeout(timer);
      resolve();
    };
    task.then(finish, finish);
  });
}

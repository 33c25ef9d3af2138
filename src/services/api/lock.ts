/** Lets one task run at a time; the others wait in the order in which they came. */
export class Lock {
  private last: Promise<unknown> | undefined;

  async run<Result>(task: () => Promise<Result>): Promise<Result> {
    const before = this.last;
    // A free lock starts the task at once, so that it sees the state that its caller saw.
    const result = before ? before.then(task) : task();
    const settled = result.then(
      () => {},
      () => {},
    );
    this.last = settled;
    try {
      return await result;
    } finally {
      if (this.last === settled) this.last = undefined;
    }
  }
}

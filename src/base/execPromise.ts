/** Waits for a promise. Returns [value, undefined], or [fallback, error] if it has failed. Never fails itself. */
export async function execPromise<Value, Failure = unknown>(
  promise: Promise<Value>,
  fallback?: Value,
): Promise<[Value, undefined] | [Value | undefined, Failure]> {
  try {
    return [await promise, undefined];
  } catch (error) {
    return [fallback, error as Failure];
  }
}

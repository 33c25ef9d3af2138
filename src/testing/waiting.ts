import type {Backend} from '../../backend/start';

/** For tests: waits until something has happened that nobody can be asked to wait for. */
export async function until(isDone: () => boolean) {
  for (let tries = 0; !isDone() && tries < 200; tries++) await new Promise(resolve => setTimeout(resolve, 10));
  if (!isDone()) throw new Error(`It hasn't happened within two seconds: ${isDone}`);
}

/** For tests: starts a call that is answered after those that follow it, and gives its result once it is on its way. */
export async function overtaken<Result>(backend: Backend, operation: string, call: () => Promise<Result>) {
  const calls = () => backend.requests.filter(request => request.operation === operation).length;
  const before = calls();
  backend.fail({operation, delay: 300});
  const result = call();
  await until(() => calls() > before);
  return {result};
}

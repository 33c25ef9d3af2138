import {execPromise} from '@/base/execPromise';

/** For endpoints of the query cache. A failure has been shown by the time it gets here. */
export async function outcome<Data>(request: () => Promise<Data>) {
  const [data, error] = await execPromise(request());
  return data === undefined ? {error} : {data};
}

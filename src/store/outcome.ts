import {execPromise} from '@/base/execPromise';

/** Runs a request for the `queryFn` of an endpoint of the query cache, which returns errors instead of throwing them. */
export async function outcome<Data>(request: () => Promise<Data>) {
  const [data, error] = await execPromise(request());
  return data === undefined ? {error} : {data};
}

import {execPromise} from '@/base/execPromise';

/** For the `queryFn` of an endpoint, which returns errors instead of throwing them. */
export async function toQueryResult<Data>(request: () => Promise<Data>) {
  const [data, error] = await execPromise(request());
  return data === undefined ? {error} : {data};
}

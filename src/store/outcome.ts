import {execPromise} from '@/base/execPromise';

/** For endpoints of the query cache: a failure is part of their answer. */
export async function outcome<Data>(request: () => Promise<Data>) {
  const [data, error] = await execPromise(request());
  return data === undefined ? {error} : {data};
}

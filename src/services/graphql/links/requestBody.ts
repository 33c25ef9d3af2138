import {appendFile} from '@/device/formFile';
import type {LocalFile} from '@/device/formFile/types';

import type {Operation} from '../operation';

const isFile = (value: object): value is LocalFile =>
  ['uri', 'name', 'type'].every(key => typeof Reflect.get(value, key) === 'string');

/** Returns the files in the variables with their paths, such as "variables.in.file". */
function findFiles(value: unknown, path: string): Array<[string, LocalFile]> {
  if (typeof value !== 'object' || value === null) return [];
  if (isFile(value)) return [[path, value]];
  return Object.entries(value).flatMap(([key, entry]) => findFiles(entry, `${path}.${key}`));
}

/**
 * Returns JSON, or a multipart form (GraphQL multipart request) if the variables contain files. A form has no
 * `bodyHeaders`, since `fetch` adds its content type.
 */
export async function requestBody(operation: Operation) {
  const {name: operationName, variables, hash: sha256Hash} = operation;
  const content = {
    operationName,
    variables,
    extensions: {persistedQuery: {version: 1, sha256Hash}},
    ...(operation.sendsText && {query: operation.text}),
  };
  const files = findFiles(variables, 'variables');
  if (!files.length) return {body: JSON.stringify(content), bodyHeaders: {'content-type': 'application/json'}};

  const fileSet = new Set<unknown>(files.map(([, file]) => file));
  const body = new FormData();
  body.append(
    'operations',
    JSON.stringify(content, (_key, value) => (fileSet.has(value) ? null : value)),
  );
  body.append('map', JSON.stringify(Object.fromEntries(files.map(([path], index) => [index, [path]]))));
  for (const [index, [, file]] of files.entries()) await appendFile(body, String(index), file);
  return {body};
}

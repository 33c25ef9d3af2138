/*
 * Turns the raw body of a request into named fields and files. `readBody` collects the bytes up to
 * a limit, then parses them as a form or as JSON, depending on the content type. Bad input ends in
 * a `Refusal` with a 4xx status, which the caller can turn into a response.
 */
import type {IncomingMessage} from 'node:http';
import * as v from '@badrap/valita';
import {Refusal, type SentFile} from '../answers/types';

/**
 * 64 MiB, counted over the whole body, so all files of a form share it.
 */
const MAX_BYTES = 64 * 1024 * 1024;

/**
 * `files` has entries only for multipart forms. For JSON it is empty.
 */
export interface Body {
  body: Record<string, unknown>;
  files: Record<string, SentFile>;
}

export async function readBody(request: IncomingMessage): Promise<Body> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    // Checked before the chunk is kept, so no more than the limit is held in memory.
    if (size > MAX_BYTES) {
      throw new Refusal(413, 'The body is too large');
    }
    chunks.push(chunk);
  }
  // Joined before decoding, because a chunk may end in the middle of a multi-byte character.
  const content = Buffer.concat(chunks);
  const type = request.headers['content-type'];
  if (type?.startsWith('multipart/form-data')) {
    return readForm(content, type);
  }
  const source = content.toString();
  // An empty body, as in most GET requests, counts as no fields, not as broken JSON.
  return {body: source === '' ? {} : parseRecord(source, 'The body'), files: {}};
}

export function parseRecord(source: string, name: string): Record<string, unknown> {
  let value: unknown;
  try {
    value = JSON.parse(source);
  } catch (error) {
    throw new Refusal(400, `${name} is not JSON: ${error instanceof Error ? error.message : error}`);
  }
  // `null`, `5` and `[1]` are valid JSON, but have no named fields.
  if (!isRecord(value)) {
    throw new Refusal(400, `${name} must be a JSON object`);
  }
  return value;
}

/** Returns the fields that `shape` names. Throws a 400 if the body doesn't match `shape`. */
export function checked<T>(shape: v.Type<T>, body: Record<string, unknown>): T {
  // `strip` drops fields that the shape doesn't name instead of refusing them.
  const result = shape.try(body, {mode: 'strip'});
  if (!result.ok) {
    throw new Refusal(400, result.message);
  }
  return result.value;
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

async function readForm(content: Buffer, type: string): Promise<Body> {
  // `Response` can parse forms.
  const form = await new Response(new Uint8Array(content), {headers: {'Content-Type': type}})
    .formData()
    .catch(error => {
      throw new Refusal(400, `The form can't be read: ${error.message}`);
    });
  // The project uses React Native's types. Their `FormData` can't be iterated, unlike Node's.
  const parts = form as unknown as Iterable<[string, string | File]>;
  const body: Record<string, unknown> = {};
  const files: Record<string, SentFile> = {};
  for (const [name, value] of parts) {
    // If a name occurs twice among the texts or among the files, the last one wins.
    if (typeof value === 'string') body[name] = value;
    else files[name] = {filename: value.name, mimeType: value.type, data: Buffer.from(await value.arrayBuffer())};
  }
  return {body, files};
}

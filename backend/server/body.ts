import type {IncomingMessage} from 'node:http';
import busboy from 'busboy';
import {z} from 'zod';
import {Refusal, type SentFile} from '../answers/types';

const MAX_BYTES = 64 * 1024 * 1024;

export interface Body {
  body: Record<string, unknown>;
  files: Record<string, SentFile>;
}

export async function readBody(request: IncomingMessage): Promise<Body> {
  if (request.headers['content-type']?.startsWith('multipart/form-data')) {
    return readForm(request);
  }
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size > MAX_BYTES) {
      throw new Refusal(413, 'The body is too large');
    }
    chunks.push(chunk);
  }
  const source = Buffer.concat(chunks).toString();
  return {body: source === '' ? {} : parseRecord(source, 'The body'), files: {}};
}

export function parseRecord(source: string, name: string): Record<string, unknown> {
  let value: unknown;
  try {
    value = JSON.parse(source);
  } catch (error) {
    throw new Refusal(400, `${name} is not JSON: ${error instanceof Error ? error.message : error}`);
  }
  if (!isRecord(value)) {
    throw new Refusal(400, `${name} must be a JSON object`);
  }
  return value;
}

/** The fields that the schema names, unless something about them is wrong. */
export function checked<T>(schema: z.ZodType<T>, body: Record<string, unknown>): T {
  const result = schema.safeParse(body);
  if (!result.success) {
    throw new Refusal(400, z.prettifyError(result.error));
  }
  return result.data;
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function readForm(request: IncomingMessage): Promise<Body> {
  return new Promise((resolve, reject) => {
    const refuse = (error: unknown) =>
      reject(new Refusal(400, `The form can't be read: ${error instanceof Error ? error.message : error}`));
    const body: Record<string, unknown> = {};
    const files: Record<string, SentFile> = {};
    try {
      const form = busboy({headers: request.headers, defParamCharset: 'utf8', limits: {fileSize: MAX_BYTES}});
      form.on('field', (name, value) => (body[name] = value));
      form.on('file', (name, stream, {filename, mimeType}) => {
        const chunks: Buffer[] = [];
        stream.on('data', (chunk: Buffer) => chunks.push(chunk));
        stream.on('error', refuse);
        stream.on('limit', () => reject(new Refusal(413, `The file "${name}" is too large`)));
        stream.on('end', () => (files[name] = {filename: filename ?? '', mimeType, data: Buffer.concat(chunks)}));
      });
      form.on('error', refuse);
      form.on('close', () => resolve({body, files}));
      request.on('aborted', () => refuse('the connection was dropped'));
      request.pipe(form);
    } catch (error) {
      refuse(error);
    }
  });
}

import {readFile} from 'node:fs/promises';
import {createServer} from 'node:http';
import type {AddressInfo} from 'node:net';
import path from 'node:path';
import type {Page} from 'playwright-core';

const bundle = path.resolve(__dirname, '..', process.env.WEB_BUNDLE ?? 'dist/web');
const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
};

/** Serves the browser bundle like a production server: any path that isn't a file gets the page of the app. */
export async function serveApp(folder = bundle) {
  const server = createServer(async (request, response) => {
    const pathname = path.normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://site').pathname));
    const file = types[path.extname(pathname)] ? pathname : '/index.html';
    try {
      const content = await readFile(path.join(folder, file));
      response.setHeader('Content-Type', types[path.extname(file)] ?? 'application/octet-stream');
      // The names of all other files contain a hash of the content.
      if (file !== '/index.html') response.setHeader('Cache-Control', 'max-age=31536000, immutable');
      response.end(content);
    } catch {
      response.statusCode = 404;
      response.end();
    }
  });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  const {port} = server.address() as AddressInfo;
  return {url: `http://localhost:${port}/`, stop: () => void server.close()};
}

/** Returns how many bytes of script the page has loaded, uncompressed. */
export const loadedScript = (page: Page) =>
  page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter(({name}) => name.endsWith('.js'))
      .reduce((sum, file) => sum + (file as PerformanceResourceTiming).decodedBodySize, 0),
  );

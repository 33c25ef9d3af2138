import {execFile} from 'node:child_process';
import path from 'node:path';
import {promisify} from 'node:util';

const root = path.resolve(__dirname, '../..');

/** Builds a project's browser bundle as for a release, and returns its folder. */
export async function bundle(project: string, name: string) {
  const folder = path.join(root, '.cache/bench', name);
  const args = ['export', '--platform', 'web', '--output-dir', folder];
  const env = {...process.env, EXPO_NO_DOTENV: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1'};
  await promisify(execFile)(path.join(root, 'node_modules/.bin/expo'), args, {cwd: path.join(root, project), env});
  return folder;
}

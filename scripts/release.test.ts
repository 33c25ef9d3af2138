import {execFileSync} from 'node:child_process';
import {cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import path from 'node:path';

const root = path.join(__dirname, '..');

/** Runs a script without any loaded settings, like a build, and returns its output. */
function run(script: string, settings: Record<string, string> = {}) {
  const env: Record<string, string | undefined> = {...process.env, ...settings};
  for (const name of ['NODE_ENV', '__EXPO_ENV_LOADED']) delete env[name];
  return execFileSync(process.execPath, ['-p', script], {cwd: root, env: env as NodeJS.ProcessEnv, encoding: 'utf8'});
}

test("the bundler's cache depends on the settings", () => {
  const key = (settings: Record<string, string>) => run("require('./metro.config').cacheVersion", settings);
  const first = key({EXPO_PUBLIC_GATEWAY_PROD: 'https://one.example/'});
  expect(key({EXPO_PUBLIC_GATEWAY_PROD: 'https://one.example/'})).toBe(first);
  expect(key({EXPO_PUBLIC_GATEWAY_PROD: 'https://two.example/'})).not.toBe(first);
});

test('a build uses the settings in .env.local, even if another tool reads the app configuration first', () => {
  mkdirSync(path.join(root, '.cache'), {recursive: true});
  const project = mkdtempSync(path.join(root, '.cache/release-'));
  try {
    for (const file of ['app.config.ts', 'package.json', 'assets/font.json']) {
      cpSync(path.join(root, file), path.join(project, file));
    }
    const read = `require('expo/config').getConfig(${JSON.stringify(project)}, {skipPlugins: true}).exp.name`;
    writeFileSync(path.join(project, '.env.local'), 'APP_KIND=beta');
    expect(run(read, {EXPO_NO_DOTENV: '0'})).toBe('OMX Beta\n');
    // Tests ignore `.env.local`, since they must not use the real platform.
    expect(run(read, {EXPO_NO_DOTENV: '1'})).toBe('OMX Sandbox\n');
  } finally {
    rmSync(project, {recursive: true});
  }
});

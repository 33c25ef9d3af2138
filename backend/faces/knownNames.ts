import {readdirSync, readFileSync} from 'node:fs';
import {join} from 'node:path';

const folder = join(__dirname, '../../src/config');
const read = (file: string) => readFileSync(join(folder, file), 'utf8');

let known: {knownFlags: string[]; knownRemoteValues: string[]} | undefined;

/** The flags and remote values that the app reads. Taken from its source text: to load it there takes React Native. */
export function knownNames() {
  known ??= {knownFlags: flags(), knownRemoteValues: remoteValues()};
  return known;
}

function flags() {
  const source = read('flagNames.ts');
  const listed = (type: string) =>
    [...(source.match(`type ${type} =([^;]*);`)?.[1] ?? '').matchAll(/'(.+)'/g)].map(([, name]) => name ?? '');
  return [
    ...listed('VersionFeature').map(name => `dpq.omx-app.${name}.allowed-version`),
    ...listed('KillableFeature').map(name => `dpq.omx-app.${name}.disabled`),
    ...listed('PlainFlag'),
  ].sort();
}

const remoteValues = () =>
  readdirSync(join(folder, 'remoteKeys'))
    .flatMap(file => [...read(`remoteKeys/${file}`).matchAll(/^ {2}(\w+): setting\(/gm)])
    .map(([, name]) => name ?? '')
    .sort();

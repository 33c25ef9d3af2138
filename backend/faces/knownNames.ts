import {readdirSync, readFileSync} from 'node:fs';
import {join} from 'node:path';

import {killableFeatures, plainFlags, versionFeatures} from '../../src/config/flagNames';

const knownFlags = [
  ...versionFeatures.map(name => `dpq.omx-app.${name}.allowed-version`),
  ...killableFeatures.map(name => `dpq.omx-app.${name}.disabled`),
  ...plainFlags,
].sort();

const folder = join(__dirname, '../../src/config/remoteKeys');

/** Reads the names from the source text, since importing these files needs React Native. */
function readRemoteValues() {
  const source = readdirSync(folder)
    .map(file => readFileSync(join(folder, file), 'utf8'))
    .join('\n');
  const names = [...source.matchAll(/(\w+):\s*setting\(/g)].map(([, name]) => name ?? '');
  const count = source.split(/\bsetting\(/).length - 1;
  if (!names.length || names.length !== count) {
    throw new Error(`Of the ${count} settings in ${folder}, ${names.length} could be read: mend the pattern here.`);
  }
  return names.sort();
}

let known: {knownFlags: string[]; knownRemoteValues: string[]} | undefined;

/** The flags and remote values that the app reads. */
export const knownNames = () => (known ??= {knownFlags, knownRemoteValues: readRemoteValues()});

const {existsSync, readdirSync, readFileSync, writeFileSync} = require('node:fs');
const path = require('node:path');

const {packages} = require('../package-lock.json');

const root = path.join(__dirname, '..');
const licencesFile = path.join(root, 'assets/licences.txt');

/** Packages that are only used to build the app. Their dependencies are left out, too. */
const buildTools =
  /^(@(babel|jest|types|react-native\/codegen)\b|@expo\/(cli|config|fingerprint|metro|prebuild)|babel|metro)/;

/** Returns the folder of the package that contains this one: "node_modules/a" for "node_modules/a/node_modules/b". */
const getParent = folder => folder.slice(0, Math.max(folder.lastIndexOf('node_modules/') - 1, 0));

/** Returns the folder from which Node loads a package for another one: the nearest `node_modules` wins. */
function locate(name, from) {
  const folder = path.posix.join(from, 'node_modules', name);
  if (packages[folder]) return folder;
  return from ? locate(name, getParent(from)) : undefined;
}

function findPackages(from = '', found = new Set()) {
  for (const name of Object.keys(packages[from].dependencies ?? {})) {
    const folder = buildTools.test(name) ? undefined : locate(name, from);
    if (!folder || found.has(folder)) continue;
    found.add(folder);
    findPackages(folder, found);
  }
  return found;
}

function readNotice(folder) {
  const fullPath = path.join(root, folder);
  if (!existsSync(fullPath)) return '';
  const texts = readdirSync(fullPath)
    .filter(name => /^(licen[cs]e|notice|copying)/i.test(name))
    .map(name => readFileSync(path.join(fullPath, name), 'utf8').trim());
  return texts.join('\n\n') || `Licence: ${packages[folder].license}`;
}

/** Writes the licence notices of all packages and the font into `assets/licences.txt`, a part of the app. */
function writeLicences() {
  const packagesByNotice = new Map();
  for (const folder of findPackages()) {
    const text = readNotice(folder);
    const name = folder.slice(folder.lastIndexOf('node_modules/') + 'node_modules/'.length);
    if (text)
      packagesByNotice.set(text, [...(packagesByNotice.get(text) ?? []), `${name} ${packages[folder].version}`]);
  }
  const all = [...packagesByNotice].map(([text, names]) => `${names.sort().join('\n')}\n\n${text}\n`).sort();
  const content = all.join(`\n${'-'.repeat(80)}\n\n`);
  // Don't write the same content again, since another build may be reading the file.
  if (!existsSync(licencesFile) || readFileSync(licencesFile, 'utf8') !== content) writeFileSync(licencesFile, content);
}

module.exports = {writeLicences};

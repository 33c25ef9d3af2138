const {existsSync, readdirSync, readFileSync, writeFileSync} = require('node:fs');
const path = require('node:path');

const {packages} = require('../package-lock.json');

const root = path.join(__dirname, '..');
const file = path.join(root, 'assets/licences.txt');

/** What builds the app and stays behind, with all that only it needs. */
const tools =
  /^(@(babel|jest|types|react-native\/codegen)\b|@expo\/(cli|config|fingerprint|metro|prebuild)|babel|metro)/;

/** The place of a package as another one sees it: the nearest wins. */
function locate(name, from) {
  for (let place = from; ; place = place.slice(0, Math.max(place.lastIndexOf('node_modules/') - 1, 0))) {
    const candidate = path.posix.join(place, 'node_modules', name);
    if (packages[candidate]) return candidate;
    if (!place) return undefined;
  }
}

function collect(from = '', found = new Set()) {
  for (const name of Object.keys(packages[from].dependencies ?? {})) {
    const place = tools.test(name) ? undefined : locate(name, from);
    if (!place || found.has(place)) continue;
    found.add(place);
    collect(place, found);
  }
  return found;
}

function notice(place) {
  const folder = path.join(root, place);
  if (!existsSync(folder)) return '';
  const texts = readdirSync(folder)
    .filter(name => /^(licen[cs]e|notice|copying)/i.test(name))
    .map(name => readFileSync(path.join(folder, name), 'utf8').trim());
  return texts.join('\n\n') || `Licence: ${packages[place].license}`;
}

/** Writes the licence notices of the packages and the font that a build ships. The bundler puts the file into it. */
function writeLicences() {
  const owners = new Map();
  for (const place of collect()) {
    const text = notice(place);
    const name = place.slice(place.lastIndexOf('node_modules/') + 'node_modules/'.length);
    if (text) owners.set(text, [...(owners.get(text) ?? []), `${name} ${packages[place].version}`]);
  }
  const all = [...owners].map(([text, names]) => `${names.sort().join('\n')}\n\n${text}\n`).sort();
  const content = all.join(`\n${'-'.repeat(80)}\n\n`);
  // Several builds may run at once.
  if (!existsSync(file) || readFileSync(file, 'utf8') !== content) writeFileSync(file, content);
}

module.exports = {writeLicences};

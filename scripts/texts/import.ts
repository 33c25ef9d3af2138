/**
 * Imports the platform's text catalogs into the app's text files:
 *     npx tsx scripts/texts/import.ts FOLDER
 * FOLDER contains en.json, th.json and zh.json. Texts of the catalogs replace those of the app, and all other texts of
 * the app stay.
 */
import {execFileSync} from 'node:child_process';
import {existsSync, mkdirSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';

type Table = {[key: string]: unknown};
/** A single text, or a table of texts. `{"$table": "en"}` stands for the English table. */
type Namespace = string | (Table & {$table?: string});

const source = process.argv[2];
if (!source) throw new Error('Name the folder that holds en.json, th.json and zh.json');
const target = join(__dirname, '../../src/i18n');

const isTable = (value: unknown): value is Table => typeof value === 'object' && value !== null;

function merge(changes: Table, table: Table): Table {
  const merged = {...table};
  for (const [key, value] of Object.entries(changes)) {
    const before = table[key];
    merged[key] = isTable(value) && isTable(before) ? merge(value, before) : value;
  }
  return merged;
}

for (const language of ['en', 'th', 'zh']) {
  const catalog: Record<string, Namespace> = JSON.parse(readFileSync(join(source, `${language}.json`), 'utf8'));
  const folder = join(target, language);
  mkdirSync(folder, {recursive: true});

  const imports: string[] = [];
  const entries: string[] = [];
  for (const [name, content] of Object.entries(catalog)) {
    if (typeof content === 'string') {
      entries.push(`${name}: ${JSON.stringify(content)}`);
      continue;
    }
    const file = join(folder, `${name}.json`);
    if (content.$table) rmSync(file, {force: true});
    else {
      const texts: Table = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};
      writeFileSync(file, JSON.stringify(merge(content, texts), null, 2));
    }
    imports.push(`import ${name} from '${content.$table ? `../${content.$table}` : '.'}/${name}.json';`);
    entries.push(name);
  }
  writeFileSync(join(folder, 'index.ts'), `${imports.join('\n')}\n\nexport default {${entries.join(',')}};\n`);
}

execFileSync('npx', ['biome', 'check', '--write', ...['en', 'th', 'zh'].map(language => join(target, language))], {
  stdio: 'inherit',
});

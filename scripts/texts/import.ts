/**
 * Takes whole catalogs over into the tables that the app reads: `npx tsx scripts/texts/import.ts FOLDER`, where
 * FOLDER holds en.json, th.json and zh.json. A namespace written `{"$table": "en"}` shares the English table.
 * It replaces every table, so bring words that were edited in `src/i18n` into the catalogs first.
 */
import {execFileSync} from 'node:child_process';
import {mkdirSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';

type Namespace = string | {$table?: string; [key: string]: unknown};

const source = process.argv[2];
if (!source) throw new Error('Name the folder that holds en.json, th.json and zh.json');
const target = join(__dirname, '../../src/i18n');

for (const language of ['en', 'th', 'zh']) {
  const catalog: Record<string, Namespace> = JSON.parse(readFileSync(join(source, `${language}.json`), 'utf8'));
  const folder = join(target, language);
  rmSync(folder, {recursive: true, force: true});
  mkdirSync(folder, {recursive: true});

  const imports: string[] = [];
  const entries: string[] = [];
  for (const [name, content] of Object.entries(catalog)) {
    if (typeof content === 'string') {
      entries.push(`${name}: ${JSON.stringify(content)}`);
      continue;
    }
    if (!content.$table) writeFileSync(join(folder, `${name}.json`), JSON.stringify(content, null, 2));
    imports.push(`import ${name} from '${content.$table ? `../${content.$table}` : '.'}/${name}.json';`);
    entries.push(name);
  }
  writeFileSync(join(folder, 'index.ts'), `${imports.join('\n')}\n\nexport default {${entries.join(',')}};\n`);
}

execFileSync('npx', ['biome', 'check', '--write', ...['en', 'th', 'zh'].map(language => join(target, language))], {
  stdio: 'inherit',
});

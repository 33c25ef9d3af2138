/**
 * Writes the pictures of tickets and receipts into the app's code as Base64, since printers need them in that form. Run
 * it after a change in `assets/printing`:
 *     npx tsx scripts/printing/pictures.ts
 */
import {readdirSync, readFileSync, writeFileSync} from 'node:fs';
import {join, parse} from 'node:path';

const folder = join(__dirname, '../../assets/printing');
const lines = readdirSync(folder)
  .sort()
  .map(file => `  ${parse(file).name}: '${readFileSync(join(folder, file), 'base64')}',\n`);

writeFileSync(
  join(__dirname, '../../src/shared/printing/pictures.generated.ts'),
  `// Made by scripts/printing/pictures.ts from assets/printing.\n\nexport const pictures = {\n${lines.join('')}};\n`,
);

/**
 * Brings the pictures of the printouts into the app, which hands them to the printers as Base64:
 * `npx tsx scripts/printing/pictures.ts`, after a change in assets/printing.
 */
import {readdirSync, readFileSync, writeFileSync} from 'node:fs';
import {join, parse} from 'node:path';

const folder = join(__dirname, '../../assets/printing');
const lines = readdirSync(folder)
  .sort()
  .map(file => `  ${parse(file).name}: '${readFileSync(join(folder, file), 'base64')}',\n`);

writeFileSync(
  join(__dirname, '../../src/features/printing/pictures.generated.ts'),
  `// Made by scripts/printing/pictures.ts from assets/printing.\n\nexport const pictures = {\n${lines.join('')}};\n`,
);

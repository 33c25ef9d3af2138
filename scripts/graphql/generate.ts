import {createHash} from 'node:crypto';
import {readFileSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';

import {
  buildSchema,
  type FragmentDefinitionNode,
  Kind,
  type OperationDefinitionNode,
  print,
  stripIgnoredCharacters,
  validate,
} from 'graphql';

import * as enums from '../../src/services/graphql/enums';
import {canonicalText} from './canonicalText';
import {readDocuments} from './documents';
import {pascalCase} from './names';
import {operationType, typesText} from './types';

const root = join(__dirname, '../..');
const folder = join(root, 'src/services/graphql');

const nameOf = ({name}: OperationDefinitionNode) => name?.value ?? '';
const documentName = (operation: OperationDefinitionNode) => `${pascalCase(nameOf(operation))}Document`;
const fragmentName = (fragment: FragmentDefinitionNode) => `${pascalCase(fragment.name.value)}FragmentDoc`;

const literal = (definition: OperationDefinitionNode | FragmentDefinitionNode) =>
  `'${stripIgnoredCharacters(print(definition)).replace(/[\\']/g, '\\$&')}'`;

/** Returns the contents of the generated files, by path. */
export function generate(): Map<string, string> {
  const {operations, fragments} = readDocuments(join(folder, 'documents'));
  const schema = buildSchema(readFileSync(join(root, 'backend/schema/schema.graphql'), 'utf8'));

  const definitions = [...operations, ...fragments.values()];
  const errors = validate(schema, {kind: Kind.DOCUMENT, definitions});
  if (errors.length) throw new Error(`The documents don't fit the schema:\n${errors.join('\n')}`);

  const documentRows = operations.map(operation => {
    const type = `types.${operationType(operation)}`;
    return `export const ${documentName(operation)} = ${literal(operation)} as Document<${type}, ${type}Variables>;`;
  });
  const fragmentRows = [...fragments.values()].map(
    fragment => `export const ${fragmentName(fragment)} = ${literal(fragment)};`,
  );
  const hashRows = operations.map(operation => {
    const hash = createHash('sha256').update(canonicalText(operation, fragments)).digest('hex');
    return `  ${nameOf(operation)}: '${hash}',`;
  });

  const files = {
    types: [typesText(schema, operations, fragments, new Set(Object.keys(enums)))],
    documents: [
      `import type {Document} from './document';`,
      `import type * as types from './types.generated';\n`,
      ...documentRows,
      ...fragmentRows,
      '\n/** By the names of the operations. */\nexport const operations = {',
      ...operations.map(operation => `  ${nameOf(operation)}: ${documentName(operation)},`),
      '};\n\nexport const fragments: Record<string, string> = {',
      ...[...fragments].map(([name, fragment]) => `  ${name}: ${fragmentName(fragment)},`),
      '};',
    ],
    hashes: [
      '/** By these the gateway knows the operations. */\nexport const persistedQueryHashes: Record<string, string> = {',
      ...hashRows,
      '};',
    ],
  };
  const banner = '// Made by `npm run graphql` from the schema and the documents beside.\n';
  return new Map(
    Object.entries(files).map(([name, rows]) => [
      join(folder, `${name}.generated.ts`),
      `${[banner, ...rows].join('\n')}\n`,
    ]),
  );
}

if (require.main === module) {
  for (const [file, text] of generate()) writeFileSync(file, text);
}

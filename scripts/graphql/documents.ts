import {readdirSync, readFileSync} from 'node:fs';
import {join} from 'node:path';

import {type FragmentDefinitionNode, Kind, type OperationDefinitionNode, parse} from 'graphql';

export function readDocuments(folder: string) {
  const operations: OperationDefinitionNode[] = [];
  const fragments = new Map<string, FragmentDefinitionNode>();
  for (const file of readdirSync(folder).sort()) {
    for (const definition of parse(readFileSync(join(folder, file), 'utf8'), {noLocation: true}).definitions) {
      if (definition.kind === Kind.OPERATION_DEFINITION) operations.push(definition);
      if (definition.kind === Kind.FRAGMENT_DEFINITION) fragments.set(definition.name.value, definition);
    }
  }
  return {operations, fragments};
}

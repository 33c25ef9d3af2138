import {
  type ArgumentNode,
  type DefinitionNode,
  type FragmentDefinitionNode,
  Kind,
  type OperationDefinitionNode,
  print,
  type SelectionNode,
  type SelectionSetNode,
  type ValueNode,
} from 'graphql';

export type Fragments = ReadonlyMap<string, FragmentDefinitionNode>;

/**
 * Returns all fragments that the selection uses, directly or not, in the order of their first use. `found`: only for
 * the recursion.
 */
export function usedFragments(set: SelectionSetNode, fragments: Fragments, found = new Set<FragmentDefinitionNode>()) {
  for (const selection of set.selections) {
    if (selection.kind !== Kind.FRAGMENT_SPREAD) {
      if (selection.selectionSet) usedFragments(selection.selectionSet, fragments, found);
      continue;
    }
    const fragment = fragments.get(selection.name.value);
    if (!fragment) throw new Error(`There is no fragment "${selection.name.value}"`);
    if (found.has(fragment)) continue;
    found.add(fragment);
    usedFragments(fragment.selectionSet, fragments, found);
  }
  return found;
}

/**
 * Returns the text whose hash identifies an operation at the gateway. The fragments come first, and each selection ends
 * in `__typename`, except the outermost one of the operation. Don't use `print` of graphql-js for the whole text: it
 * wraps long lines, and so changes the hash. Of this text, the app only sends the hash.
 */
export function canonicalText(operation: OperationDefinitionNode, fragments: Fragments): string {
  const used = usedFragments(operation.selectionSet, fragments);
  return [...used, operation].map(definitionText).join('\n');
}

function definitionText(definition: DefinitionNode) {
  if (definition.kind === Kind.FRAGMENT_DEFINITION) {
    const {name, typeCondition, selectionSet} = definition;
    return `fragment ${name.value} on ${typeCondition.name.value} ${selectionSetText(selectionSet, '')}`;
  }
  if (definition.kind !== Kind.OPERATION_DEFINITION) throw new Error(`Unexpected ${definition.kind}`);
  const variables = (definition.variableDefinitions ?? []).map(
    ({variable, type}) => `$${variable.name.value}: ${print(type)}`,
  );
  const head = `${definition.operation} ${definition.name?.value}${inParentheses(variables)}`;
  return `${head} ${selectionSetText(definition.selectionSet, '', true)}`;
}

function selectionSetText({selections}: SelectionSetNode, indent: string, isOutermost = false): string {
  const rows = selections.map(selection => selectionText(selection, `${indent}  `));
  const hasTypename = selections.some(node => node.kind === Kind.FIELD && node.name.value.startsWith('__'));
  if (!isOutermost && !hasTypename) rows.push('__typename');
  return `{\n${rows.map(row => `${indent}  ${row}\n`).join('')}${indent}}`;
}

function selectionText(selection: SelectionNode, indent: string): string {
  const directives = (selection.directives ?? []).map(
    directive => ` @${directive.name.value}${argumentsText(directive.arguments)}`,
  );
  if (selection.kind === Kind.FRAGMENT_SPREAD) return `...${selection.name.value}${directives.join('')}`;
  const set = selection.selectionSet ? ` ${selectionSetText(selection.selectionSet, indent)}` : '';
  if (selection.kind === Kind.INLINE_FRAGMENT) {
    return `... on ${selection.typeCondition?.name.value}${directives.join('')}${set}`;
  }
  const alias = selection.alias ? `${selection.alias.value}: ` : '';
  return `${alias}${selection.name.value}${argumentsText(selection.arguments)}${directives.join('')}${set}`;
}

const inParentheses = (entries: string[]) => (entries.length ? `(${entries.join(', ')})` : '');

const argumentsText = (list: readonly ArgumentNode[] = []) =>
  inParentheses(list.map(({name, value}) => `${name.value}: ${valueText(value)}`));

function valueText(value: ValueNode): string {
  if (value.kind === Kind.LIST) return `[${value.values.map(valueText).join(', ')}]`;
  if (value.kind === Kind.OBJECT) {
    return `{${value.fields.map(field => `${field.name.value}: ${valueText(field.value)}`).join(', ')}}`;
  }
  return print(value);
}

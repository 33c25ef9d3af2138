import {
  type GraphQLCompositeType,
  type GraphQLInputType,
  type GraphQLNamedType,
  type GraphQLOutputType,
  type GraphQLSchema,
  isCompositeType,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
  type OperationDefinitionNode,
  type SelectionSetNode,
  typeFromAST,
} from 'graphql';

import type {Fragments} from './canonicalText';
import {pascalCase} from './names';
import {Selections} from './selections';

const scalars: Record<string, string> = {
  Int: 'number',
  Float: 'number',
  Boolean: 'boolean',
  String: 'string',
  Milliseconds: 'number',
  NumberOrText: 'number | string',
  Upload: 'LocalFile',
};

export const resultTypeName = ({name, operation}: OperationDefinitionNode) =>
  pascalCase(name?.value ?? '') + pascalCase(operation);

/**
 * Returns the types of all fragments, results and variables. A result refers to the types of its fragments, so that the
 * same record has the same type in all operations.
 */
export function typesText(
  schema: GraphQLSchema,
  operations: OperationDefinitionNode[],
  fragments: Fragments,
  enumNames: ReadonlySet<string>,
): string {
  const selectionReader = new Selections(schema, fragments);
  const usedEnums = new Set<string>();
  const inputs = new Map<string, string>();

  function leafText(type: GraphQLNamedType, idType: string): string {
    if (isEnumType(type)) {
      // In `enums.ts`, most names begin with "TGen".
      const enumName = [type.name, `TGen${type.name}`].find(name => enumNames.has(name));
      if (enumName) usedEnums.add(enumName);
      return (
        enumName ??
        type
          .getValues()
          .map(({name}) => `'${name}'`)
          .join(' | ')
      );
    }
    return type.name === 'ID' ? idType : (scalars[type.name] ?? 'unknown');
  }

  function inputText(type: GraphQLInputType): string {
    if (isNonNullType(type)) return inputText(type.ofType);
    if (isListType(type)) return `Array<${inputText(type.ofType)}>`;
    if (!isInputObjectType(type)) return leafText(type, 'string | number');
    if (!inputs.has(type.name)) {
      // Without an entry, a type that contains itself would never end.
      inputs.set(type.name, '');
      const rows = Object.values(type.getFields()).map(field => variableRow(field.name, field.type));
      inputs.set(type.name, `export type ${type.name} = {\n${rows.join('')}};\n`);
    }
    return type.name;
  }

  const variableRow = (name: string, type: GraphQLInputType) =>
    isNonNullType(type) ? `  ${name}: ${inputText(type)};\n` : `  ${name}?: ${inputText(type)} | null;\n`;

  function outputText(type: GraphQLOutputType, selections: SelectionSetNode[], indent: string): string {
    if (isNonNullType(type)) return outputText(type.ofType, selections, indent);
    if (isListType(type)) {
      const item = outputText(type.ofType, selections, indent);
      return `Array<${isNonNullType(type.ofType) ? item : `${item} | null`}>`;
    }
    return isCompositeType(type) ? recordText(type, selections, indent) : leafText(type, 'string');
  }

  function recordText(parent: GraphQLCompositeType, selections: SelectionSetNode[], indent: string): string {
    const {fields, spreads} = selectionReader.read(parent, selections);
    const rows = [...fields].map(([key, field]) => {
      const text = outputText(field.type, field.selections, `${indent}  `);
      const isRequired = isNonNullType(field.type) && field.isAlwaysSelected;
      return `${indent}  ${key}${isRequired ? `: ${text}` : `?: ${text} | null`};\n`;
    });
    const parts = [...spreads].map(name => `${pascalCase(name)}Fragment`);
    if (rows.length) parts.push(`{\n${rows.join('')}${indent}}`);
    return parts.join(' & ');
  }

  const fragmentTexts = [...fragments.values()].map(({name, typeCondition, selectionSet}) => {
    const text = recordText(selectionReader.findRecordType(typeCondition.name.value), [selectionSet], '');
    return `export type ${pascalCase(name.value)}Fragment = ${text};\n`;
  });

  const operationTexts = operations.map(operation => {
    const root = schema.getRootType(operation.operation);
    if (!root) throw new Error(`The schema has no ${operation.operation}`);
    const rows = (operation.variableDefinitions ?? []).map(({variable, type: node}) => {
      const type = typeFromAST(schema, node);
      if (!type) throw new Error(`${operation.name?.value}: the schema lacks the type of $${variable.name.value}`);
      return variableRow(variable.name.value, type as GraphQLInputType);
    });
    const name = resultTypeName(operation);
    const variables = rows.length ? `{\n${rows.join('')}}` : 'Record<string, never>';
    const result = recordText(root, [operation.selectionSet], '');
    return `export type ${name} = ${result};\nexport type ${name}Variables = ${variables};\n`;
  });

  return [
    `import type {LocalFile} from '@/device/formFile/types';\n`,
    `import type {${[...usedEnums].sort().join(', ')}} from './enums';\n`,
    ...[...inputs].sort(([a], [b]) => a.localeCompare(b)).map(([, text]) => text),
    ...fragmentTexts,
    ...operationTexts,
  ].join('\n');
}

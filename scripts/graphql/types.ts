import {
  type FragmentDefinitionNode,
  type GraphQLCompositeType,
  type GraphQLInputType,
  type GraphQLNamedType,
  type GraphQLOutputType,
  type GraphQLSchema,
  getNamedType,
  isCompositeType,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
  isUnionType,
  Kind,
  type OperationDefinitionNode,
  type SelectionSetNode,
  typeFromAST,
} from 'graphql';

import type {Fragments} from './canonicalText';
import {pascalCase} from './names';

type Field = {type: GraphQLOutputType; sets: SelectionSetNode[]; isAlwaysSelected: boolean};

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
  const usedEnums = new Set<string>();
  const inputs = new Map<string, string>();

  function leafText(type: GraphQLNamedType, idType: string): string {
    if (isEnumType(type)) {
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
      inputs.set(type.name, '');
      const rows = Object.values(type.getFields()).map(field => variableRow(field.name, field.type));
      inputs.set(type.name, `export type ${type.name} = {\n${rows.join('')}};\n`);
    }
    return type.name;
  }

  const variableRow = (name: string, type: GraphQLInputType) =>
    isNonNullType(type) ? `  ${name}: ${inputText(type)};\n` : `  ${name}?: ${inputText(type)} | null;\n`;

  function outputText(type: GraphQLOutputType, sets: SelectionSetNode[], indent: string): string {
    if (isNonNullType(type)) return outputText(type.ofType, sets, indent);
    if (isListType(type)) {
      const item = outputText(type.ofType, sets, indent);
      return `Array<${isNonNullType(type.ofType) ? item : `${item} | null`}>`;
    }
    return isCompositeType(type) ? recordText(type, sets, indent) : leafText(type, 'string');
  }

  const findRecordType = (name: string): GraphQLCompositeType => {
    const type = schema.getType(name);
    if (!isCompositeType(type)) throw new Error(`The schema has no record "${name}"`);
    return type;
  };

  const findFragment = (name: string): FragmentDefinitionNode => {
    const fragment = fragments.get(name);
    if (!fragment) throw new Error(`There is no fragment "${name}"`);
    return fragment;
  };

  /**
   * Returns the fields of a selection, and the names of its fragments. `isFlat`: returns the fragments' fields instead
   * of their names.
   */
  function collect(parent: GraphQLCompositeType, sets: SelectionSetNode[], isFlat: boolean) {
    const fields = new Map<string, Field>();
    const spreads = new Set<string>();

    function add(type: GraphQLCompositeType, set: SelectionSetNode, isConditional: boolean) {
      for (const selection of set.selections) {
        if (selection.kind === Kind.FRAGMENT_SPREAD) {
          const {typeCondition, selectionSet} = findFragment(selection.name.value);
          // Under a condition, the fragment's fields are optional, unlike in its own type.
          if (isFlat || isConditional) add(findRecordType(typeCondition.name.value), selectionSet, isConditional);
          else spreads.add(selection.name.value);
        } else if (selection.kind === Kind.INLINE_FRAGMENT) {
          const condition = selection.typeCondition ? findRecordType(selection.typeCondition.name.value) : type;
          add(condition, selection.selectionSet, isConditional || condition !== type);
        } else {
          const name = selection.name.value;
          const definition = isUnionType(type) ? undefined : type.getFields()[name];
          if (!definition) throw new Error(`The schema's "${type.name}" has no field "${name}"`);
          const key = selection.alias?.value ?? name;
          const field = fields.get(key) ?? {type: definition.type, sets: [], isAlwaysSelected: false};
          if (selection.selectionSet) field.sets.push(selection.selectionSet);
          field.isAlwaysSelected ||= !isConditional && !selection.directives?.length;
          fields.set(key, field);
        }
      }
    }

    for (const set of sets) add(parent, set, false);
    return {fields, spreads};
  }

  const recordKeys = (fields: Map<string, Field>) =>
    [...fields].flatMap(([key, {type}]) => (isCompositeType(getNamedType(type)) ? key : []));

  /**
   * True if a selection has the same nested record in two places, such as in two fragments. Each place may select other
   * fields of the record.
   */
  function hasSplitRecord(parent: GraphQLCompositeType, {fields, spreads}: ReturnType<typeof collect>): boolean {
    const keys = recordKeys(fields);
    for (const name of spreads) {
      keys.push(...recordKeys(collect(parent, [findFragment(name).selectionSet], true).fields));
    }
    return new Set(keys).size < keys.length;
  }

  function recordText(parent: GraphQLCompositeType, sets: SelectionSetNode[], indent: string): string {
    const selected = collect(parent, sets, false);
    // If a nested record is selected in two places, write out all fields. Otherwise `map` of a list of such records
    // would only know the fields from the first place.
    const {fields, spreads} = hasSplitRecord(parent, selected) ? collect(parent, sets, true) : selected;

    const rows = [...fields].map(([key, field]) => {
      const text = outputText(field.type, field.sets, `${indent}  `);
      const isRequired = isNonNullType(field.type) && field.isAlwaysSelected;
      return `${indent}  ${key}${isRequired ? `: ${text}` : `?: ${text} | null`};\n`;
    });
    const parts = [...spreads].map(name => `${pascalCase(name)}Fragment`);
    if (rows.length) parts.push(`{\n${rows.join('')}${indent}}`);
    return parts.join(' & ');
  }

  const fragmentTexts = [...fragments.values()].map(({name, typeCondition, selectionSet}) => {
    const text = recordText(findRecordType(typeCondition.name.value), [selectionSet], '');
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

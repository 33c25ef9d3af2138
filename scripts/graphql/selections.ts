import {
  type FragmentDefinitionNode,
  type GraphQLCompositeType,
  type GraphQLOutputType,
  type GraphQLSchema,
  getNamedType,
  isCompositeType,
  isUnionType,
  Kind,
  type SelectionSetNode,
} from 'graphql';

import type {Fragments} from './canonicalText';

/** A selected field. `selections`: what operations select in its record, from each place that selects the field. */
type Field = {type: GraphQLOutputType; selections: SelectionSetNode[]; isAlwaysSelected: boolean};

/** The fields of a selection by their names in the response, and the names of its fragments. */
type Selected = {fields: Map<string, Field>; spreads: Set<string>};

const recordKeys = (fields: Map<string, Field>) =>
  [...fields].flatMap(([key, {type}]) => (isCompositeType(getNamedType(type)) ? key : []));

/** Reads which fields the operations and fragments select. */
export class Selections {
  constructor(
    private readonly schema: GraphQLSchema,
    private readonly fragments: Fragments,
  ) {}

  /** Returns what these selections of one record contain together. */
  read(parent: GraphQLCompositeType, selections: SelectionSetNode[]): Selected {
    const selected = this.collect(parent, selections);
    // If a nested record is selected in two places, write out all fields. Otherwise `map` of a list of such records
    // would only know the fields from the first place.
    return this.hasSplitRecord(parent, selected) ? this.collectWithFragments(parent, selections) : selected;
  }

  findRecordType(name: string): GraphQLCompositeType {
    const type = this.schema.getType(name);
    if (!isCompositeType(type)) throw new Error(`The schema has no record "${name}"`);
    return type;
  }

  private findFragment(name: string): FragmentDefinitionNode {
    const fragment = this.fragments.get(name);
    if (!fragment) throw new Error(`There is no fragment "${name}"`);
    return fragment;
  }

  /**
   * True if a selection has the same nested record in two places, such as in two fragments. Each place may select other
   * fields of the record.
   */
  private hasSplitRecord(parent: GraphQLCompositeType, {fields, spreads}: Selected): boolean {
    const keys = recordKeys(fields);
    for (const name of spreads) {
      keys.push(...recordKeys(this.collectWithFragments(parent, [this.findFragment(name).selectionSet]).fields));
    }
    return new Set(keys).size < keys.length;
  }

  /** Returns the fields of the selections, and the names of their fragments. */
  private collect = (parent: GraphQLCompositeType, selections: SelectionSetNode[]) =>
    this.collectFields(parent, selections, false);

  /** Returns the fields of the selections, and of their fragments. */
  private collectWithFragments = (parent: GraphQLCompositeType, selections: SelectionSetNode[]) =>
    this.collectFields(parent, selections, true);

  private collectFields(
    parent: GraphQLCompositeType,
    selections: SelectionSetNode[],
    withFragments: boolean,
  ): Selected {
    const fields = new Map<string, Field>();
    const spreads = new Set<string>();

    const add = (type: GraphQLCompositeType, set: SelectionSetNode, isConditional: boolean) => {
      for (const selection of set.selections) {
        if (selection.kind === Kind.FRAGMENT_SPREAD) {
          const {typeCondition, selectionSet} = this.findFragment(selection.name.value);
          // Under a condition, the fragment's fields are optional, unlike in its own type.
          if (withFragments || isConditional) {
            add(this.findRecordType(typeCondition.name.value), selectionSet, isConditional);
          } else {
            spreads.add(selection.name.value);
          }
        } else if (selection.kind === Kind.INLINE_FRAGMENT) {
          const condition = selection.typeCondition ? this.findRecordType(selection.typeCondition.name.value) : type;
          add(condition, selection.selectionSet, isConditional || condition !== type);
        } else {
          const name = selection.name.value;
          const definition = isUnionType(type) ? undefined : type.getFields()[name];
          if (!definition) throw new Error(`The schema's "${type.name}" has no field "${name}"`);
          const key = selection.alias?.value ?? name;
          const field = fields.get(key) ?? {type: definition.type, selections: [], isAlwaysSelected: false};
          if (selection.selectionSet) field.selections.push(selection.selectionSet);
          field.isAlwaysSelected ||= !isConditional && !selection.directives?.length;
          fields.set(key, field);
        }
      }
    };

    for (const set of selections) add(parent, set, false);
    return {fields, spreads};
  }
}

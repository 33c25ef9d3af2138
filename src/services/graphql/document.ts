import type {DefinitionNode} from 'graphql/language/ast';
import {Kind} from 'graphql/language/kinds';
import {parse} from 'graphql/language/parser';

import {fragments} from './documents.generated';

/**
 * The text of one operation with the types of its result and variables. Its fragments are added and it is parsed when
 * it is first called.
 */
export type Document<Data, Variables> = string & {
  /** Never there: carries the types. */
  readonly __types?: (variables: Variables) => Data;
};

export type ReadDocument = {
  /** With all fragments, as it is sent and hashed. */
  text: string;
  definitions: readonly DefinitionNode[];
  /** Of the first operation. */
  name?: string;
  type?: 'query' | 'mutation' | 'subscription';
};

const read = new Map<string, ReadDocument>();

export function readDocument(document: string): ReadDocument {
  const known = read.get(document);
  if (known) return known;

  const text = withFragments(document);
  const {definitions} = parse(text, {noLocation: true});
  const operation = definitions.find(definition => definition.kind === Kind.OPERATION_DEFINITION);
  const result = {text, definitions, name: operation?.name?.value, type: operation?.operation};
  read.set(document, result);
  return result;
}

/** The text, then every fragment that it spreads, those of the fragments included. */
function withFragments(document: string): string {
  const texts = new Set([document]);
  for (const text of texts) {
    for (const [, name = ''] of text.matchAll(/\.\.\.(\w+)/g)) {
      const fragment = fragments[name];
      if (fragment) texts.add(fragment);
    }
  }
  return [...texts].join('');
}

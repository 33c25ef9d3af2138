import type {DefinitionNode} from 'graphql/language/ast';
import {Kind} from 'graphql/language/kinds';
import {parse} from 'graphql/language/parser';

import {fragments} from './documents.generated';

/** The text of one operation, without its fragments. The type also carries the types of its result and variables. */
export type Document<Data, Variables> = string & {
  /** Only exists for the compiler. */
  readonly __types?: (variables: Variables) => Data;
};

export type ParsedDocument = {
  /** With all fragments: this is sent and hashed. */
  text: string;
  definitions: readonly DefinitionNode[];
  /** Of the first operation. */
  name?: string;
  type?: 'query' | 'mutation' | 'subscription';
};

const parsedDocuments = new Map<string, ParsedDocument>();

/** Adds the fragments to a document and parses it, once for each document. */
export function readDocument(document: string): ParsedDocument {
  const known = parsedDocuments.get(document);
  if (known) return known;

  const text = withFragments(document);
  const {definitions} = parse(text, {noLocation: true});
  const operation = definitions.find(definition => definition.kind === Kind.OPERATION_DEFINITION);
  const result = {text, definitions, name: operation?.name?.value, type: operation?.operation};
  parsedDocuments.set(document, result);
  return result;
}

function withFragments(document: string): string {
  const texts = new Set([document]);
  // This also visits the texts that it adds, since fragments may use other fragments.
  for (const text of texts) {
    for (const [, name = ''] of text.matchAll(/\.\.\.(\w+)/g)) {
      const fragment = fragments[name];
      if (fragment) texts.add(fragment);
    }
  }
  return [...texts].join('');
}

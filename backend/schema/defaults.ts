import {
  type GraphQLOutputType,
  isEnumType,
  isListType,
  isNonNullType,
  isObjectType,
  isScalarType,
  isUnionType,
} from 'graphql';
import type {DefaultFor} from '../answers/types';

const MINUTE = 60_000;

/**
 * Defaults by field name, where a default for the type would be wrong: a list would have endless pages, for example, or
 * a shop would seem closed.
 */
const byName: Record<string, unknown> = {
  nextPage: null,
  nextToken: null,
  nextPageToken: null,
  next: null,
  deletionTime: null,
  deletionRequestTime: null,
  delationTime: null,
  temporaryCloseStartDate: null,
  temporaryCloseEndDate: null,
  success: true,
  isSuccess: true,
  valid: true,
  errorStatus: null,
  reject_reasons: null,
  // Records that many businesses don't have.
  crmSetting: null,
  insightAlertPopup: null,
};

/** Defaults for texts that must have a format: addresses, ids, dates, phone numbers … */
const textsByName: [name: RegExp, text: string][] = [
  [/(url|link|image|website|_rejected_reason)$/i, ''],
  [/I[dD]$/, '1'],
  [/^iso$|date$/i, '2026-01-31'],
  [/^number$|phone(No|Number)?$/i, '0812345678'],
  [/email$/i, 'name@example.com'],
  [/^color$/, '#f45e28'],
];

/**
 * Returns a valid value for a field that no resolver fills: a text made from the field's name, 0, false, or an empty
 * list, so that the app shows as little as possible.
 */
export const defaultFor: DefaultFor = (type, at) => (at.field in byName ? byName[at.field] : byType(type, at));

function byType(type: GraphQLOutputType, at: {type: string; field: string}): unknown {
  if (isNonNullType(type)) {
    return byType(type.ofType, at);
  }
  if (isListType(type)) {
    return [];
  }
  if (isEnumType(type)) {
    return type.getValues()[0]?.value;
  }
  if (isObjectType(type)) {
    return {};
  }
  if (isUnionType(type)) {
    return {__typename: type.getTypes()[0]?.name};
  }
  return isScalarType(type) ? scalar(type.name, at.field) : null;
}

function scalar(name: string, field: string): unknown {
  switch (name) {
    case 'ID':
      return '1';
    case 'Int':
      return /(^i|I)d$/.test(field) ? 1 : 0;
    case 'Float':
      return 0;
    case 'Boolean':
      return false;
    case 'Milliseconds':
      return Math.floor(Date.now() / MINUTE) * MINUTE;
    case 'String':
      return textsByName.find(([name]) => name.test(field))?.[1] ?? inWords(field);
    default:
      return null;
  }
}

/** "bannerImage" → "Banner image". */
function inWords(field: string) {
  const words = field.replace(/_/g, ' ').replace(/([a-z0-9])([A-Z])/g, '$1 $2');
  return words.charAt(0).toUpperCase() + words.slice(1).toLowerCase();
}

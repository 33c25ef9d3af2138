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

/** Where a value by type alone would mislead: a page that never ends, a warning that nobody gave. */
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
  // What a business need not have.
  crmSetting: null,
  insightAlertPopup: null,
};

/** Texts that the app reads as something else than words. */
const textsByName: [name: RegExp, text: string][] = [
  [/(url|link|image|website|_rejected_reason)$/i, ''],
  [/I[dD]$/, '1'],
  [/^iso$|date$/i, '2026-01-31'],
  [/^number$|phone(No|Number)?$/i, '0812345678'],
  [/email$/i, 'name@example.com'],
  [/^color$/, '#f45e28'],
];

/**
 * A calm, valid answer for what no feature has shaped yet: texts that say what they stand for, no lists of things that
 * the app would put before its user, nothing switched on.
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

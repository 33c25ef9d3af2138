import type {Field} from '@/store/formFields';

type EnglishName = {englishName: Field<string>; autoEnglishName: string};

/** A form with a name and its English name. `autoEnglishName`: the platform's translation of the name. */
export type NamedForm = EnglishName & {
  primaryName: Field<string>;
  /** The name to which `englishName` belongs. Both only follow `primaryName` when staff leave the name field. */
  previousPrimaryName: string;
  /** The English names of earlier names, by name. */
  formerEnglish?: Record<string, EnglishName>;
};

const noEnglish: EnglishName = {englishName: {value: ''}, autoEnglishName: ''};

/**
 * Returns the form's fields for the English name of the present `primaryName`. If staff have restored an earlier name,
 * its English name comes back. A new name has none yet.
 */
export function matchEnglishToName({
  primaryName,
  previousPrimaryName,
  englishName,
  autoEnglishName,
  formerEnglish,
}: NamedForm) {
  const englishByName = {...formerEnglish, [previousPrimaryName]: {englishName, autoEnglishName}};
  const name = primaryName.value;
  const english = {...noEnglish, ...englishByName[name]};
  return {...english, previousPrimaryName: name, formerEnglish: englishByName};
}

/** Returns the English name, or an empty text if it is the platform's translation. */
const pickTyped = ({englishName, autoEnglishName}: EnglishName) =>
  englishName.value === autoEnglishName ? '' : englishName.value;

/**
 * Returns the English name that staff have typed for the present name, or an empty text. The server translates names
 * that come without an English one.
 */
export const getTypedEnglish = (form: NamedForm): string => pickTyped(matchEnglishToName(form));

/** Adds the platform's translation of the present name. An English name that staff have typed stays. */
export function fillEnglishName(form: NamedForm, translation: string) {
  const matched = matchEnglishToName(form);
  const autoEnglishName = translation || matched.autoEnglishName;
  return {...matched, autoEnglishName, englishName: {value: pickTyped(matched) || autoEnglishName}};
}

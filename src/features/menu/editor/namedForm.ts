import type {Field} from '@/store/formFields';

type EnglishName = {englishName: Field<string>; autoEnglishName: string};

/** A form with a name and its English name. `autoEnglishName`: the platform's translation of the name. */
export type NamedForm = EnglishName & {
  primaryName: Field<string>;
  /** The name to which `englishName` belongs. While staff type another name, this is still the old one. */
  previousPrimaryName: string;
  /** The English names of all names that the field had before. */
  formerEnglish?: Record<string, EnglishName>;
};

const noEnglish: EnglishName = {englishName: {value: ''}, autoEnglishName: ''};

/**
 * Returns the English name for the present `primaryName`: the earlier one if staff have restored an old name, else an
 * empty one.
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

const pickTyped = ({englishName, autoEnglishName}: EnglishName) =>
  englishName.value === autoEnglishName ? '' : englishName.value;

/**
 * Returns the English name that staff have typed, or an empty text if it is the platform's translation. The server
 * translates names that come without an English one.
 */
export const getTypedEnglish = (form: NamedForm): string => pickTyped(matchEnglishToName(form));

/** Adds the platform's translation of the present name. An English name that staff have typed stays. */
export function fillEnglishName(form: NamedForm, translation: string) {
  const matched = matchEnglishToName(form);
  const autoEnglishName = translation || matched.autoEnglishName;
  return {...matched, autoEnglishName, englishName: {value: pickTyped(matched) || autoEnglishName}};
}

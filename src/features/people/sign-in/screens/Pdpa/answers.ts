import {type ConsentAgreement, dataSharingKey, type UserConsentRecord} from '@/store/state/pdpa';

/** `accepted`: undefined until the user chooses. */
export type Answer = {key: string; id: number; accepted?: boolean};
type GivenAnswer = Answer & {accepted: boolean};

const isGiven = (answer: Answer): answer is GivenAnswer => answer.accepted !== undefined;

/**
 * Returns the consents to show. The consent to share data with lending partners is given on the lending pages. It is
 * only here once it is given, to withdraw it.
 */
export function shownAgreements(consents: ConsentAgreement[], records: UserConsentRecord[]) {
  const isSharing = records.some(({key, accepted}) => key === dataSharingKey && accepted === true);
  return isSharing ? consents : consents.filter(({key}) => key !== dataSharingKey);
}

/**
 * Returns the user's answers so far. In the settings (`isFirstTime` is false), only consents with a record on the
 * server can be changed, by the id of that record.
 */
export function storedAnswers(
  agreements: Pick<ConsentAgreement, 'key' | 'id'>[],
  records: Pick<UserConsentRecord, 'key' | 'id' | 'accepted'>[],
  isFirstTime: boolean,
): Answer[] {
  const isChangingRecords = !isFirstTime && records.length > 0;
  return agreements.flatMap(({key, id}) => {
    const record = records.find(entry => entry.key === key);
    const accepted = record?.accepted ?? undefined;
    if (!isChangingRecords) return [{key, id, accepted}];
    return record ? [{key, id: record.id, accepted}] : [];
  });
}

/** Returns the answers after a press. A second press on the same choice removes it. */
export const choose = (answers: Answer[], id: number, accepted: boolean): Answer[] =>
  answers.map(answer =>
    answer.id === id ? {...answer, accepted: answer.accepted === accepted ? undefined : accepted} : answer,
  );

export const isComplete = (answers: Answer[]) => answers.every(isGiven);

export const givenAnswers = (answers: Answer[]): GivenAnswer[] => answers.filter(isGiven);

export const allAccepted = (answers: Answer[]): GivenAnswer[] => answers.map(answer => ({...answer, accepted: true}));

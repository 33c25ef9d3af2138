import {type ConsentAgreement, dataSharingKey, type UserConsentRecord} from '@/store/state/pdpa';

/** `accepted` is absent as long as the user hasn't chosen. */
export type Answer = {key: string; id: number; accepted?: boolean};
type GivenAnswer = Answer & {accepted: boolean};

const isGiven = (answer: Answer): answer is GivenAnswer => answer.accepted !== undefined;

/** Sharing with lending partners is asked for elsewhere. Here it can only be taken back. */
export function shownAgreements(consents: ConsentAgreement[], status: UserConsentRecord[]) {
  const isSharing = status.some(({key, accepted}) => key === dataSharingKey && accepted === true);
  return isSharing ? consents : consents.filter(({key}) => key !== dataSharingKey);
}

/** What the user answered before. Once asked, only what the server has a record of can be changed. */
export function storedAnswers(
  agreements: Pick<ConsentAgreement, 'key' | 'id'>[],
  status: Pick<UserConsentRecord, 'key' | 'id' | 'accepted'>[],
  isFirstTime: boolean,
): Answer[] {
  const isChangingRecords = !isFirstTime && status.length > 0;
  return agreements.flatMap(({key, id}) => {
    const record = status.find(entry => entry.key === key);
    const accepted = record?.accepted ?? undefined;
    if (!isChangingRecords) return [{key, id, accepted}];
    return record ? [{key, id: record.id, accepted}] : [];
  });
}

/** A second press on a choice takes it back. */
export const choose = (answers: Answer[], id: number, accepted: boolean): Answer[] =>
  answers.map(answer =>
    answer.id === id ? {...answer, accepted: answer.accepted === accepted ? undefined : accepted} : answer,
  );

export const isComplete = (answers: Answer[]) => answers.every(isGiven);

export const givenAnswers = (answers: Answer[]): GivenAnswer[] => answers.filter(isGiven);

export const allAccepted = (answers: Answer[]): GivenAnswer[] => answers.map(answer => ({...answer, accepted: true}));

import {type ConsentAgreement, dataSharingKey, type UserConsentRecord} from '@/store/state/pdpa';

/** `accepted`: undefined until the user chooses. */
export type Answer = {key: string; id: number; accepted?: boolean};
type GivenAnswer = Answer & {accepted: boolean};

const isGiven = (answer: Answer): answer is GivenAnswer => answer.accepted !== undefined;

/**
 * Returns the consents to show. Users accept the consent to share data with lending partners on the lending pages, and
 * can only withdraw it here. So it is hidden until they have accepted it.
 */
export function shownAgreements(consents: ConsentAgreement[], records: UserConsentRecord[]) {
  const isSharing = records.some(({key, accepted}) => key === dataSharingKey && accepted === true);
  return isSharing ? consents : consents.filter(({key}) => key !== dataSharingKey);
}

/**
 * Returns the user's answers so far. A consent and its record have the same id. If the user changes earlier answers,
 * consents without a record are left out, since they can't be changed.
 */
export function getStoredAnswers(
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

/** Returns the answer after a press. A second press on the same choice removes it. */
export const choose = (answer: Answer, accepted: boolean): Answer => ({
  ...answer,
  accepted: answer.accepted === accepted ? undefined : accepted,
});

export const isComplete = (answers: Answer[]) => answers.every(isGiven);

export const givenAnswers = (answers: Answer[]): GivenAnswer[] => answers.filter(isGiven);

export const allAccepted = (answers: Answer[]): GivenAnswer[] => answers.map(answer => ({...answer, accepted: true}));

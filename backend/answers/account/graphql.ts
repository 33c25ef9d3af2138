import {privacyConsents, terms} from '../../world/consents';
import type {Person} from '../../world/people';
import {personOf} from '../access';
import {type Context, type GraphqlAnswers, Refusal} from '../types';

interface In<T> {
  in: T;
}

const settings = ({phoneNumber, ...person}: Person) => ({
  ...person,
  phoneNumber: phoneNumber ? {number: phoneNumber} : null,
});

/** An update of one setting of the signed-in person, which answers them all. */
const update =
  (...fields: (keyof Person)[]) =>
  (_: unknown, {in: sent}: In<Partial<Person>>, context: Context) => {
    const person = personOf(context);
    const changes = Object.entries(sent).filter(
      ([field, value]) => fields.some(name => name === field) && value !== null,
    );
    return settings(Object.assign(person, Object.fromEntries(changes)));
  };

function checkPassword(context: Context, password: string) {
  if (personOf(context).password !== password) {
    throw new Refusal(400, 'The password is incorrect');
  }
}

const answers: GraphqlAnswers = {
  My: {
    userId: (_: unknown, _args: unknown, {user}: Context) => user.id,
    userSettings: (_: unknown, _args: unknown, context: Context) => settings(personOf(context)),

    userTermsAndConditions: (_: unknown, {keys, locale}: {keys: string[]; locale?: string}, context: Context) => {
      const {acceptedTerms} = personOf(context);
      return keys.map(consentKey => {
        const version = terms.find(({key}) => key === consentKey);
        const isAccepted = !!version && acceptedTerms.includes(version.id);
        return {
          consentId: version?.id ?? null,
          consentKey,
          value: isAccepted,
          shouldShow: !!version && !isAccepted,
          latestConsent: version
            ? {id: version.id, link: `https://example.com/${locale ?? 'th'}/${version.page}`}
            : null,
        };
      });
    },
  },

  ConsentQueries: {
    consents: (_: unknown, {locale}: {locale?: 'EN' | 'TH'}) => ({
      data: privacyConsents.map(({id, key, ...texts}) => ({
        id,
        key,
        ...texts[locale ?? 'TH'],
        summary: texts[locale ?? 'TH'].detail,
      })),
    }),
    userConsents: (_: unknown, {userConsent}: {userConsent: {keys: string[]}}, context: Context) =>
      privacyAnswers(personOf(context), userConsent.keys),
  },

  Mutation: {
    userAccountUpdate: update('name'),
    userTestingModeUpdate: update('testingMode'),
    userAcceptDailyBalanceReportUpdate: update('acceptDailyBalanceReport'),
    userSubscribeWeeklyReportUpdate: update('subscribeWeeklyReport'),
    userSubscribeMonthlyReportUpdate: update('subscribeMonthlyReport'),
    orderNotificationSoundUpdate: update('orderNotificationSound'),

    // A real new address or number takes effect when the person opens the link in the mail; here there is no mail.
    userChangeEmail: (_: unknown, {in: {newEmail}}: In<{newEmail: string}>, context: Context) => {
      if (!newEmail.includes('@')) {
        throw new Refusal(400, `"${newEmail}" is not an e-mail address`);
      }
      Object.assign(personOf(context), {email: newEmail, emailVerifiedTime: context.world.now()});
      return {success: true};
    },
    userSettingPhoneNumberUpdate: (_: unknown, {in: {phoneNumber}}: In<{phoneNumber: string}>, context: Context) => {
      const isTaken = context.world.users.some(person => person.phoneNumber === phoneNumber);
      if (isTaken) {
        return {success: false, message: 'This phone number is already in use'};
      }
      personOf(context).phoneNumber = phoneNumber;
      return {success: true, message: ''};
    },
    userChangePassword: (_: unknown, {in: sent}: In<{oldPassword: string; newPassword: string}>, context: Context) => {
      checkPassword(context, sent.oldPassword);
      Object.assign(personOf(context), {password: sent.newPassword, shouldChangePassword: false});
      return {success: true};
    },
    userDeletionWithPassword: (_: unknown, {in: {password}}: In<{password: string}>, context: Context) => {
      checkPassword(context, password);
      personOf(context).deletionRequestTime = context.world.now();
      return {success: true};
    },

    userTermsAndConditionsCreate: (_: unknown, {in: {consentId}}: In<{consentId: number}>, context: Context) => {
      const person = personOf(context);
      person.acceptedTerms = [...new Set([...person.acceptedTerms, consentId])];
      const key = terms.find(({id}) => id === consentId)?.key ?? String(consentId);
      return {acceptedConsent: {id: consentId, key}};
    },
    userTermsAndConditionsDelete: (_: unknown, {in: {consentId}}: In<{consentId: number}>, context: Context) => {
      const person = personOf(context);
      person.acceptedTerms = person.acceptedTerms.filter(id => id !== consentId);
      return {revokedConsent: {id: consentId, key: String(consentId)}};
    },
    userConsentCreate: (
      _: unknown,
      {in: {consents}}: In<{consents: {key: string; accepted: boolean}[]}>,
      context: Context,
    ) => {
      const person = personOf(context);
      for (const {key, accepted} of consents) {
        person.privacy[key] = {accepted, time: context.world.now()};
      }
      return privacyAnswers(
        person,
        consents.map(({key}) => key),
      );
    },
  },
};

/** No keys: every consent. */
function privacyAnswers(person: Person, keys: string[]) {
  return {
    data: privacyConsents
      .filter(({key}) => keys.length === 0 || keys.includes(key))
      .map(({id, key}) => ({
        id,
        key,
        accepted: person.privacy[key]?.accepted ?? null,
        creationTime: person.privacy[key]?.time ?? null,
      })),
  };
}

export default answers;

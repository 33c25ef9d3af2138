/*
 * Serves the signed-in person's own account: profile, password, deletion, terms and privacy
 * answers. Resolvers that need the record take it through `personOf`, which returns the very
 * object in `world.users`, so a change made by a mutation is what the next query reads. A new
 * address or number is only noted in `mailedLink` and doesn't touch the record's own fields here.
 * Deletion by phone takes two calls that share `context.codes`: the first stores a code under the
 * phone number, the second compares and removes it.
 */
import {randomInt} from 'node:crypto';
import {acceptTerms, findTerms, hasAccepted, privacyConsents} from '../../world/consents';
import type {Person} from '../../world/people';
import {personOf} from '../access';
import {type Context, type GraphqlAnswers, Refusal} from '../types';

// The signed-in person's settings, terms and consents. People accept terms, and allow or forbid the use of their data.
// The gateway's schema calls both "consent".

interface In<T> {
  in: T;
}

/** Returns the person's settings as the app reads them. */
const settings = ({phoneNumber, ...person}: Person) => ({
  ...person,
  phoneNumber: phoneNumber ? {number: phoneNumber.replace(/^0/, '+66')} : null,
});

/**
 * Brings a number into the local form in which records hold it, the reverse of what `settings`
 * does: "+66 81-234-5678" becomes "66812345678", then "0812345678". A number that already starts
 * with 0 only loses its separators.
 */
const digitsOf = (phoneNumber: string) => phoneNumber.replace(/\D/g, '').replace(/^66/, '0');

/** Resolver that changes these settings of the signed-in person, and returns all settings. */
const settingsUpdate =
  (...fields: (keyof Person)[]) =>
  (_: unknown, {in: sent}: In<Partial<Person>>, context: Context) => {
    const person = personOf(context);
    // Each mutation can change just the fields it was created with: `settingsUpdate('name')` takes
    // only `name` from {name: 'A', testingMode: true}. Null means "leave as it is", while `false`
    // and an empty text are stored.
    const changes = Object.entries(sent).filter(
      ([field, value]) => fields.some(name => name === field) && value !== null,
    );
    // `Object.assign` changes the stored record itself and returns it, so the answer shows the new
    // state.
    return settings(Object.assign(person, Object.fromEntries(changes)));
  };

/**
 * Throws instead of returning a result, so callers must run it before they change anything.
 */
function checkPassword(context: Context, password: string) {
  if (personOf(context).password !== password) {
    throw new Refusal(400, 'The password is incorrect');
  }
}

const deletionPolicy = {
  en: `<h5>Before you delete your account</h5><ul><li>You lose access to every store of the account.</li>
<li>Finish your open orders and pay your outstanding fees first.</li></ul>
<h5>What we keep</h5><ul><li>Receipts and tax invoices stay with us for as long as the law asks for them.</li></ul>`,
  th: `<h5>ก่อนลบบัญชี</h5><ul><li>คุณจะเข้าถึงร้านทั้งหมดของบัญชีนี้ไม่ได้อีก</li>
<li>กรุณาจัดการออเดอร์ที่ค้างอยู่ และชำระค่าบริการให้เรียบร้อยก่อน</li></ul>
<h5>ข้อมูลที่เราเก็บไว้</h5><ul><li>ใบเสร็จและใบกำกับภาษีจะถูกเก็บไว้ตามระยะเวลาที่กฎหมายกำหนด</li></ul>`,
};

const answers: GraphqlAnswers = {
  My: {
    userId: (_: unknown, _args: unknown, {user}: Context) => user.id,
    userSettings: (_: unknown, _args: unknown, context: Context) => settings(personOf(context)),

    userConnectionDetail: (_: unknown, _args: unknown, context: Context) => ({
      // Reports come as chat messages.
      zelConnect: personOf(context).hasChatReport ?? false,
    }),

    // Every locale other than "en", also a missing one, gets the Thai text.
    userDeletionPolicy: (_: unknown, _args: unknown, {locale}: Context) => ({
      data: deletionPolicy[locale === 'en' ? 'en' : 'th'],
    }),

    // The answer has one entry for each requested key, in the same order. A key without terms gets
    // null for its id and link.
    userTermsAndConditions: (_: unknown, {keys, locale}: {keys: string[]; locale?: string}, context: Context) => {
      const person = personOf(context);
      return keys.map(consentKey => {
        const version = findTerms(consentKey);
        // `shouldShow` needs both existing terms and no acceptance, so a key without terms never
        // makes the app show an empty page. The link ends in the locale, or in "-th" if none was
        // sent.
        const isAccepted = hasAccepted(person, consentKey);
        return {
          consentId: version?.id ?? null,
          consentKey,
          value: isAccepted,
          shouldShow: !!version && !isAccepted,
          latestConsent: version ? {id: version.id, link: context.pageUrl(`${version.page}-${locale ?? 'th'}`)} : null,
        };
      });
    },
  },

  ConsentQueries: {
    // The locale is in capitals here. After `id` and `key` are taken out, `texts` holds the texts
    // by locale, so the chosen ones can be spread into the entry.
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
    userAccountUpdate: settingsUpdate('name'),
    userTestingModeUpdate: settingsUpdate('testingMode'),
    userAcceptDailyBalanceReportUpdate: settingsUpdate('acceptDailyBalanceReport'),
    userSubscribeWeeklyReportUpdate: settingsUpdate('subscribeWeeklyReport'),
    userSubscribeMonthlyReportUpdate: settingsUpdate('subscribeMonthlyReport'),
    orderNotificationSoundUpdate: settingsUpdate('orderNotificationSound'),

    // A new address or number takes effect when the person opens the link in a mail. A button on the backend's page
    // stands for the link.
    userChangeEmail: (_: unknown, {in: {newEmail}}: In<{newEmail: string}>, context: Context) => {
      const person = personOf(context);
      // The person's own record is left out, so their current address is not "taken".
      const isTaken = context.world.users.some(other => other !== person && other.email === newEmail);
      if (isTaken || !newEmail.includes('@')) {
        throw new Refusal(400, `"${newEmail}" can't be used`);
      }
      // Replaces the whole object: a request for a new phone number after this one drops the
      // address that was waiting, and the other way round.
      person.mailedLink = {email: newEmail};
      return {success: true};
    },
    userSettingPhoneNumberUpdate: (_: unknown, {in: {phoneNumber}}: In<{phoneNumber: string}>, context: Context) => {
      const digits = digitsOf(phoneNumber);
      // Compares in the local form, or "+66…" would never match a stored "0…". Unlike with the
      // address, the person's own number counts as in use, and the refusal is an answer with
      // `success: false` rather than an error.
      if (context.world.users.some(person => person.phoneNumber === digits)) {
        return {success: false, message: 'This phone number is already in use'};
      }
      personOf(context).mailedLink = {phoneNumber: digits};
      return {success: true, message: ''};
    },
    userChangePassword: (_: unknown, {in: sent}: In<{oldPassword: string; newPassword: string}>, context: Context) => {
      checkPassword(context, sent.oldPassword);
      // A wrong old password is an error, but repeating the right one as the new password only
      // gives `success: false` and changes nothing.
      if (sent.newPassword === sent.oldPassword) {
        return {success: false};
      }
      Object.assign(personOf(context), {password: sent.newPassword, shouldChangePassword: false});
      return {success: true};
    },
    // Checks the code that another device shows. Every code is valid except "expired", for tests of the error.
    userCodeVerification: (_: unknown, {in: {code}}: In<{code: string}>) => ({success: code !== 'expired'}),

    userRequestOTPForDeletionWithPhone: (_: unknown, _args: unknown, context: Context) => {
      // The upper bound is exclusive, so the code has six digits, from 100000 to 999999. A second
      // request overwrites the first code, and only the latest one works.
      context.codes.set(personOf(context).phoneNumber, String(randomInt(100_000, 1_000_000)));
      return {void: null};
    },
    userValidateOTPForDeletionWithPhone: (_: unknown, {in: {code}}: In<{code: string}>, context: Context) => {
      const person = personOf(context);
      // Without an earlier request there is no code to compare with, so this refuses too.
      if (context.codes.get(person.phoneNumber) !== code) {
        throw new Refusal(400, 'The code is incorrect');
      }
      // A code works once. Deletion only records the time of the request; the person stays in
      // `world.users`.
      context.codes.delete(person.phoneNumber);
      person.deletionRequestTime = context.world.now();
      return {void: null};
    },
    userDeletionWithPassword: (_: unknown, {in: {password}}: In<{password: string}>, context: Context) => {
      checkPassword(context, password);
      personOf(context).deletionRequestTime = context.world.now();
      return {success: true};
    },

    userTermsAndConditionsCreate: (_: unknown, {in: {consentId}}: In<{consentId: number}>, context: Context) => {
      const key = acceptTerms(personOf(context), consentId, context.world.now());
      return {acceptedConsent: {id: consentId, key}};
    },
    userTermsAndConditionsDelete: (_: unknown, {in: {consentId}}: In<{consentId: number}>, context: Context) => {
      const person = personOf(context);
      // An id that the person hasn't accepted leaves the list as it was.
      person.acceptedTerms = person.acceptedTerms.filter(id => id !== consentId);
      return {revokedConsent: {id: consentId, key: String(consentId)}};
    },
    userConsentCreate: (
      _: unknown,
      {in: {consents}}: In<{consents: {key: string; accepted: boolean}[]}>,
      context: Context,
    ) => {
      const person = personOf(context);
      // A new answer replaces the earlier one with its time. If a key is sent twice, the last
      // answer counts.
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

/** Returns the person's answers to these consents, by default to all. */
function privacyAnswers(person: Person, keys: string[]) {
  // The entries follow the order of `privacyConsents`, not of `keys`, and unknown keys drop out.
  // `accepted` is null until the person has answered, which differs from `false`, a refusal.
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

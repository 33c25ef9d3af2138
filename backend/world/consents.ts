import type {Person} from './people';

/** Terms that users must accept. A new version gets a new `id`, so the app shows it to all users again. */
export const terms = [
  {key: 'omx-terms-conditions', id: 11, page: 'terms'},
  {key: 'omx-app-sensitive-information-collecting', id: 12, page: 'sensitive-information'},
  {key: 'omx-sensitive-information-collecting', id: 13, page: 'sensitive-information'},
];

/** Terms that only users who ask for a loan or register for a campaign must accept. */
export const laterTerms = [
  // Also one of the `privacyConsents`, and stored as such.
  {key: 'omx-co-lending-data-sharing', id: 24, page: 'loan-data'},
  {key: 'omx-co-lending-terms-of-service', id: 31, page: 'loan-terms'},
  {key: 'campaign-lunch', id: 41, page: 'campaign-terms'},
  {key: 'campaign-friday', id: 42, page: 'campaign-terms'},
  {key: 'campaign-noodles', id: 43, page: 'campaign-terms'},
];

export const privacyConsents = [
  {
    id: 21,
    key: 'omx-behavior-consent',
    EN: {
      title: 'How you use the app',
      detail: 'We look at how the app is used, to find out what to make better.',
      rejectText: 'We will not measure how you use the app.',
    },
    TH: {
      title: 'การใช้งานแอปของคุณ',
      detail: 'เราเก็บข้อมูลการใช้งานแอป เพื่อนำไปปรับปรุงให้ดียิ่งขึ้น',
      rejectText: 'เราจะไม่เก็บข้อมูลการใช้งานแอปของคุณ',
    },
  },
  {
    id: 22,
    key: 'omx-promotional-consent',
    EN: {
      title: 'News and offers',
      detail: 'We send you news and offers that may help your shop.',
      rejectText: 'You will not hear of new offers.',
    },
    TH: {
      title: 'ข่าวสารและข้อเสนอ',
      detail: 'เราส่งข่าวสารและข้อเสนอที่เป็นประโยชน์ต่อร้านของคุณ',
      rejectText: 'คุณจะไม่ได้รับข่าวสารข้อเสนอใหม่ ๆ',
    },
  },
  {
    id: 23,
    key: 'omx-personalization-consent',
    EN: {
      title: 'Offers made for you',
      detail: 'We choose offers by what your shop sells.',
      rejectText: 'Offers will be the same for everybody.',
    },
    TH: {
      title: 'ข้อเสนอที่เหมาะกับคุณ',
      detail: 'เราเลือกข้อเสนอตามสินค้าที่ร้านของคุณขาย',
      rejectText: 'คุณจะได้รับข้อเสนอทั่วไปเหมือนร้านอื่น',
    },
  },
  {
    id: 24,
    key: 'omx-co-lending-data-sharing',
    EN: {
      title: 'Data for lending partners',
      detail: 'We share your sales figures with our lending partners when you ask for a loan.',
      rejectText: 'You can not apply for a loan in the app.',
    },
    TH: {
      title: 'ข้อมูลสำหรับพันธมิตรสินเชื่อ',
      detail: 'เราส่งข้อมูลยอดขายของคุณให้พันธมิตรสินเชื่อ เมื่อคุณขอสินเชื่อ',
      rejectText: 'คุณจะขอสินเชื่อผ่านแอปไม่ได้',
    },
  },
];

/** `name`: the id or key. */
export const findTerms = (name: string | number) =>
  [...terms, ...laterTerms].find(({id, key}) => [id, key].includes(name));

/** True for consents to the use of personal data. */
const isPrivacyConsent = (key: string) => privacyConsents.some(consent => consent.key === key);

export const hasAccepted = ({privacy, acceptedTerms}: Person, key: string) =>
  isPrivacyConsent(key) ? privacy[key]?.accepted === true : acceptedTerms.includes(findTerms(key)?.id ?? 0);

/** Stores that the person accepts these terms. Returns their key. */
export function acceptTerms(person: Person, id: number, time: number): string {
  const key = findTerms(id)?.key ?? String(id);
  if (isPrivacyConsent(key)) {
    person.privacy[key] = {accepted: true, time};
  } else {
    person.acceptedTerms = [...new Set([...person.acceptedTerms, id])];
  }
  return key;
}

import type {RootState} from '@/store/types';

/** By these support sorts the conversation; they are the platform's own words. */
const APPEAL = {
  Category: 'ร้านไม่ยินยอมให้ปรับยอด',
  ServiceSubType: 'ร้องเรียนร้านค้า',
  ServiceMainType: 'ร้องเรียน',
};

/** What support gets to know when the shop appeals. `orderId`: the public one. */
export function selectAppealPreChat({userSettings}: RootState, orderId: string) {
  const {email, phoneNumber, name} = userSettings.value ?? {};
  return {userEmail: email, userPhone: phoneNumber?.number, userName: name, orderId, ...APPEAL};
}

import type {RootState} from '@/store/types';

/** Support sorts the chats by these values. Don't translate them. */
const APPEAL = {
  Category: 'ร้านไม่ยินยอมให้ปรับยอด',
  ServiceSubType: 'ร้องเรียนร้านค้า',
  ServiceMainType: 'ร้องเรียน',
};

/** Returns the data that support gets with an appeal. `orderId`: the order's public id. */
export function selectAppealChatData({userSettings}: RootState, orderId: string) {
  const {email, phoneNumber, name} = userSettings.value ?? {};
  return {userEmail: email, userPhone: phoneNumber?.number, userName: name, orderId, ...APPEAL};
}

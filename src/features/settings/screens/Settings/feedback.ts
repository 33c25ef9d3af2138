import {settings} from '@/base/settings';
import {facts} from '@/device/facts';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** Encodes a text of the server, which may already be encoded. */
function encode(text: string) {
  try {
    return encodeURIComponent(decodeURIComponent(text));
  } catch {
    return encodeURIComponent(text);
  }
}

/** Opens a mail to the platform, with the user's id, the app's version and the device. */
export const openFeedbackMail = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  const {contactEmail, contactSubject, contactBody} = getState().config.value?.omxConfig ?? {};
  const device = [facts.brand, facts.model, facts.systemName, facts.osVersion].filter(Boolean).join(' ');
  const about = ['', '', '', `UID: ${selectUserId(getState()) ?? ''}`, `DPQ v${facts.appVersion}`, device];
  const body = [...about.map(encodeURIComponent), encode(contactBody || 'Sent With DPQ')].join('%0D%0A');
  const subject = encode(contactSubject || 'DPQ Support');
  await openOutside(`mailto:${contactEmail || settings.support.email}?subject=${subject}&body=${body}`);
};

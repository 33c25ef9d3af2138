import {i18n} from '@/i18n/i18n';
import {api} from '@/services/api/client';
import {getStore} from '@/store/current';

const urlOf = (name: string) => `${api.endpoint}bff-proxy/${name}?locale=${encodeURIComponent(i18n.locale)}`;

export const faqUrl = () => urlOf('faq');

/** The server expects the session's token in the address of this page. Mask the token before you log the address. */
export const packagesUrl = () =>
  `${urlOf('package')}&token=${encodeURIComponent(getStore().getState().apiToken.accessToken ?? '')}`;

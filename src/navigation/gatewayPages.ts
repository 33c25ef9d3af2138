import {i18n} from '@/i18n/i18n';
import {api} from '@/services/api/client';
import {getStore} from '@/store/current';

const page = (name: string) => `${api.endpoint}bff-proxy/${name}?locale=${encodeURIComponent(i18n.locale)}`;

export const faqPage = () => page('faq');

/** This page of the gateway wants the session in its address: whoever notes the address masks it. */
export const packagesPage = () =>
  `${page('package')}&token=${encodeURIComponent(getStore().getState().apiToken.accessToken ?? '')}`;

import {sharing} from '@/device/sharing';
import type {SharedText} from '@/device/sharing/types';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';

import {alertIfDeviceFails} from './alertIfDeviceFails';
import {actionsToast} from './operations/toast';

/** Opens the share sheet. Browsers without a share sheet copy the text, and a toast says so. */
export const shareText = (content: SharedText) =>
  alertIfDeviceFails(sharing.share(content, () => getStore().dispatch(actionsToast.show(t('share.copied')))));

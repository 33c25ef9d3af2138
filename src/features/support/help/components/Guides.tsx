/*
 * Builds the rows that lead to help outside the chat. The parent gets each press through
 * `trackPress`, under the name that is also in the row's test id.
 */
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {openOutside} from '@/ui/alertIfDeviceFails';

import {SupportList} from './SupportList';

/**
 * Does nothing without an address, though the press is tracked.
 */
const openGuide = (url?: string) => url && openOutside(url);

/** Opens guides, the troubleshooting and the activity log. */
export function Guides({trackPress}: {trackPress: (name: string) => void}) {
  // The empty object allows destructuring before the config is loaded.
  const {tutorialPdfUrl, tutorialVdoUrl} = useAppSelector(state => state.config.value?.omxConfig) ?? {};
  const row = (name: string, text: string, open: () => void) => ({
    name,
    text,
    onPress: () => {
      trackPress(name);
      open();
    },
  });
  return (
    <SupportList
      rows={[
        row('userGuide', t('supportCenter.user_guide'), () => openGuide(tutorialPdfUrl)),
        row('videoTutorial', t('supportCenter.vdo_tutorial'), () => openGuide(tutorialVdoUrl)),
        row('troubleshooting', t('troubleshooting.title'), () => navigate('troubleShoot')),
        row('activityLog', t('activityLog.title'), () => navigate('activityLog')),
      ]}
    />
  );
}

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {links} from '@/device/links';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';

import {SupportList} from './SupportList';

const openOutside = (url?: string) => url && fireAndForget(links.open(url));

/** What helps people to help themselves. */
export function Guides({onPress}: {onPress: (name: string) => void}) {
  const {tutorialPdfUrl, tutorialVdoUrl} = useAppSelector(state => state.config.value?.omxConfig) ?? {};
  const row = (name: string, text: string, open: () => void) => ({
    name,
    text,
    onPress: () => {
      onPress(name);
      open();
    },
  });
  return (
    <SupportList
      rows={[
        row('userGuide', t('supportCenter.user_guide'), () => openOutside(tutorialPdfUrl)),
        row('videoTutorial', t('supportCenter.vdo_tutorial'), () => openOutside(tutorialVdoUrl)),
        row('troubleshooting', t('troubleshooting.title'), () => navigate('troubleShoot')),
        row('activityLog', t('activityLog.title'), () => navigate('activityLog')),
      ]}
    />
  );
}

import {useWindowDimensions, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {Icon} from '@/ui/Icon';
import {ToolTip} from '@/ui/ToolTip';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/** The way to the screen that shares the shop. A call-out praises it until somebody has been there. */
export function Share() {
  const dispatch = useAppDispatch();
  const {width} = useWindowDimensions();
  const hasBeenPressed = useAppSelector(({storage}) => storage.pressShareIcon);

  const goToSharePage = () => {
    customTrackEvent({ec: 'share', ea: EVENT_ACTION.click});
    void execPromise(dispatch(actionsStorage.set('pressShareIcon', true)));
    navigate('share');
  };
  return (
    <View>
      <TouchableOpacity
        accessibilityLabel={t('share.title')}
        hitSlop={10}
        onPress={goToSharePage}
        testID="share_navbar"
      >
        <Icon name="Share" width={24} height={24} color={Gray.white} />
      </TouchableOpacity>
      <ToolTip
        visible={!hasBeenPressed}
        description={t('share.tooltip')}
        triangle="top"
        triangleAlign="flex-end"
        containerStyles={{top: 12, right: -6, width: Math.min(280, width - Space.S32)}}
      />
    </View>
  );
}

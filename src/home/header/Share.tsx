/*
 * Provides the share button and the hint that belongs to it. They are separate components because
 * the button sits inside the header's row, while the hint is placed after that row.
 */
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {Hint} from '@/shared/tutorials/Hint';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

export function Share() {
  const goToSharePage = () => {
    customTrackEvent({ec: 'share', ea: EVENT_ACTION.click});
    navigate('share');
  };
  return (
    <TouchableOpacity accessibilityLabel={t('share.title')} hitSlop={10} onPress={goToSharePage} testID="share_navbar">
      <Icon name="Share" width={24} height={24} color={Gray.white} />
    </TouchableOpacity>
  );
}

/** Points up to the share button, which is at the end of the row above. */
export const ShareHint = () => (
  <Hint name="pressShareIcon" description={t('share.tooltip')} triangleAlign="flex-end" containerStyles={styles.hint} />
);

/**
 * The negative margin pulls the hint up over the row's bottom padding, closer to the button at the
 * right edge.
 */
const styles = StyleSheet.create({
  hint: {alignSelf: 'flex-end', width: 280, marginTop: -Space.S24, marginRight: Space.S12},
});

import {type LayoutChangeEvent, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {eventTutorial} from '@/store/state/tutorial';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

import {useCanManageMenu} from '../../useCanManageMenu';

const onManage = () => navigate('manageMenuSelection');

/** The button to add or change something on the menu. */
export function HeaderRight() {
  const dispatch = useAppDispatch();
  if (!useCanManageMenu()) return null;

  // The position in the header. The tutorial adds the height of the status bar.
  const reportPosition = ({nativeEvent: {layout}}: LayoutChangeEvent) =>
    dispatch(eventTutorial.setManageMenuButtonPosition(layout));
  return (
    <View onLayout={reportPosition} style={styles.button}>
      <AppButton
        mode="flat"
        size="small"
        text={t('menu.menu_action_title')}
        // The height of the header is fixed, so the text can't grow much.
        maxFontSizeMultiplier={1.3}
        textStyle={styles.text}
        endIcon={<Icon name="Add" width={18} height={18} color={Gray[700]} />}
        onPress={onManage}
        testID="manageMenu_manage"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  button: {flexShrink: 1, marginRight: Space.S16},
  text: {fontSize: 14},
});

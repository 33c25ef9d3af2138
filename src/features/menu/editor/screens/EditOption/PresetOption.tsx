import {StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {preventFocusOnPress} from '@/ui/press';
import {Gray, Space} from '@/ui/tokens';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {PRESET_SAUCE_OPTION, PRESET_SUGAR_OPTION} from './presets';

const presets = [
  {kind: 'sugar', text: 'menuOption.sugarLevel', option: PRESET_SUGAR_OPTION},
  {kind: 'sauce', text: 'menuOption.sauce', option: PRESET_SAUCE_OPTION},
] as const;

/**
 * Buttons that fill the form of a new option. Shown while a name has the focus, unless staff have entered choices of
 * their own. The row always keeps its height: otherwise the content below would move during a press.
 */
export function PresetOption() {
  const dispatch = useAppDispatch();
  const {showPreset, values} = useAppSelector(({ui}) => ui.editOptionPage);
  // Any change by staff creates another list, so the same list means that the choices are still those of a preset.
  const hasPresetChoices = presets.some(({option}) => option.values === values);
  const isShown = showPreset && (values.length === 0 || hasPresetChoices);
  return (
    <View ref={preventFocusOnPress} style={styles.row}>
      {isShown && (
        <>
          <AppText color={Gray[500]}>{t('menuOption.presetOption')}</AppText>
          {presets.map(({kind, text, option}) => (
            <AppButton
              key={kind}
              mode="flat"
              size="small"
              onPress={() => {
                customTrackEvent({ec: 'presetMenuOptionButton', ea: EVENT_ACTION.click, ev: kind});
                dispatch(eventEditOptionPage.setEditOptionPage({...option, showPreset: false, usePreset: true}));
              }}
              text={t(text)}
              textStyle={styles.text}
              testID={`presetOption_${kind}`}
            />
          ))}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    gap: Space.S8,
    minHeight: 44,
    paddingHorizontal: Space.S16,
  },
  text: {fontSize: 14},
});

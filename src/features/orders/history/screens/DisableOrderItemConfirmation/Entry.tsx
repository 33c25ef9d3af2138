/*
 * Lays out one switchable row: picture, name, status text and switch. It keeps no state, so the
 * switch shows what the caller passes and moves when the caller's data changes.
 */
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Icon} from '@/ui/Icon';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

/**
 * The caller supplies both the state and the text that describes it, so the two have to be kept in
 * step there.
 */
type Props = {
  name: string;
  /** Undefined for choices, which have no picture. Without a `url`, a placeholder shows. */
  picture?: {url?: string | null};
  statusText: string;
  isOn: boolean;
  isBusy: boolean;
  /**
   * Called when the switch is used. It declares no argument, so the caller derives the new state
   * from the current one.
   */
  onPress: () => void;
  testID?: string;
};

/** A dish, promotion or choice with a switch. */
export const Entry = ({name, picture, statusText, isOn, isBusy, onPress, testID}: Props) => (
  <View style={styles.row}>
    {picture &&
      (picture.url ? (
        <Image source={{uri: picture.url}} style={styles.picture} />
      ) : (
        <View style={[styles.picture, styles.missing]}>
          <Icon name="Cutlery" width={24} height={24} color={Gray[300]} />
        </View>
      ))}
    <AppText numberOfLines={2} style={styles.name}>
      {name}
    </AppText>
    <AppText fontSize="S12" color={isOn ? Orange[600] : Gray[550]}>
      {statusText}
    </AppText>
    <CustomSwitch accessibilityLabel={name} isBusy={isBusy} onValueChange={onPress} value={isOn} testID={testID} />
  </View>
);

/**
 * Heads a group of choices with the name of their option.
 */
export const OptionLabel = ({name}: {name: string}) => (
  <AppText fontSize="S12" color={Gray[550]}>
    {`${t('disableOrderItemConfirmation.optionSuffix')} : ${name}`}
  </AppText>
);

/**
 * The minimum height equals the picture's, so choices without a picture get rows as tall as
 * dishes. The name takes the free width, which pushes status and switch to the edge.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 48},
  picture: {width: 48, height: 48, borderRadius: Radius.R8},
  missing: {alignItems: 'center', justifyContent: 'center', backgroundColor: Gray[50]},
  name: {flex: 1},
});

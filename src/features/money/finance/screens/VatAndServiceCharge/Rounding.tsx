/*
 * Lets the user pick how totals are rounded and read what the modes mean. The setting, the sheet
 * and the modal pass each other nothing: they meet in the form that `useBillChargesForm` reads
 * from the store. The setting raises a `visible...` flag, and the sheet or modal with that flag
 * appears and later lowers it. So they can be mounted in different places of the screen.
 */
import {ScrollView, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {roundingLabel, roundingModes} from '@/shared/finance/rounding';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {InputButton} from '@/ui/InputButton';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';

import {CalculationHelpLink, CalculationHelpModal} from './CalculationHelp';
import {useBillChargesForm} from './useBillChargesForm';

/** The setting for how the totals of bills are rounded. */
export function Rounding() {
  // The label follows `roundingType` in the form, so it changes as soon as a mode is pressed in
  // the sheet, before anything is saved to the shop.
  const [{roundingType}, change] = useBillChargesForm();
  return (
    <View style={styles.part}>
      <AppText role="heading" fontSize="S16" fontWeight="Bold">
        {t('vatAndServiceCharge.roundingTitle')}
      </AppText>
      <View style={styles.dropdown}>
        <InputButton
          icon={<Icon name="DownArrow" width={20} height={20} color={Gray[550]} />}
          onPress={() => change({visibleRoundingBottomSheet: true})}
          testID="vatAndServiceCharge_rounding"
          value={roundingLabel(roundingType)}
        />
      </View>
      <CalculationHelpLink
        onPress={() => change({visibleRoundingDescriptionModal: true})}
        testID="vatAndServiceCharge_howRoundingWork"
        text={t('vatAndServiceCharge.howRoundingWork')}
      />
    </View>
  );
}

/** A press on a mode selects it at once. The button only closes the sheet. */
export function RoundingBottomSheet() {
  // If `roundingType` isn't among `roundingModes`, no radio is active. Closing the sheet then
  // leaves the unknown mode in the form, so a save doesn't replace it by accident.
  const [{visibleRoundingBottomSheet, roundingType}, change] = useBillChargesForm();
  // Serves both the button and a dismissal. Neither restores the earlier mode, because a press on
  // a radio has already written the new one to the form.
  const close = () => change({visibleRoundingBottomSheet: false});
  return (
    <ModalBottomSheet
      scrollsInside
      visible={visibleRoundingBottomSheet}
      title={t('vatAndServiceCharge.selectRoundingMode')}
      onDismiss={close}
    >
      <ScrollView>
        {roundingModes.map(({type, label, description}) => (
          <View key={type} style={styles.item}>
            <Radio
              active={roundingType === type}
              onActive={() => change({roundingType: type})}
              testID={`vatAndServiceCharge_${type}`}
              text={t(label)}
            />
            {roundingType === type && description && (
              <AppText color={Gray[550]} style={styles.description}>
                {t(description)}
              </AppText>
            )}
          </View>
        ))}
      </ScrollView>
      <AppButton onPress={close} style={styles.ok} testID="vatAndServiceCharge_roundingOk" text={t('common.ok')} />
    </ModalBottomSheet>
  );
}

/**
 * Explains the modes inside the shared help modal. It only reads `roundingModes`, so it doesn't
 * show which mode is selected.
 */
export function RoundingDescriptionModal() {
  const [{visibleRoundingDescriptionModal}, change] = useBillChargesForm();
  // Drops the modes without a description before they are numbered, so the numbers have no gaps:
  // if the first of three modes has none, the others become 1 and 2. `flatMap` also tells
  // TypeScript that each `description` left is defined, which `t` needs below.
  const described = roundingModes.flatMap(({label, description}) => (description ? [{label, description}] : []));
  return (
    <CalculationHelpModal
      visible={visibleRoundingDescriptionModal}
      onClose={() => change({visibleRoundingDescriptionModal: false})}
      textKey="roundingModal"
    >
      {described.map(({label, description}, index) => (
        <View key={label}>
          <AppText color={Gray[550]} fontWeight="Bold">{`${index + 1}. ${t(label)}`}</AppText>
          <AppText color={Gray[550]}>{t(description)}</AppText>
        </View>
      ))}
    </CalculationHelpModal>
  );
}

/**
 * `item` draws its line below each mode, and the description sits above that line because it
 * belongs to the same item.
 */
const styles = StyleSheet.create({
  part: {gap: Space.S12},
  dropdown: {flexDirection: 'row'},
  item: {paddingVertical: Space.S12, borderBottomWidth: 1, borderBottomColor: Gray[100]},
  description: {marginTop: Space.S4, marginLeft: 34},
  ok: {marginTop: Space.S16},
});

/*
 * Supplies a help link and the modal that explains a calculation. The two aren't connected here:
 * the caller's `onPress` must set whatever it passes as `visible`, and `onClose` must clear it.
 * The modal lists which orders are included, then shows the caller's `children` under a second
 * heading.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Orange, Red, Space} from '@/ui/tokens';

type LinkProps = {text: string; onPress: () => void; testID: string};

/**
 * `hitSlop` widens the touch area by 12 on each side, so a row as low as its icon of 20 still
 * reacts over a height of 44.
 */
export const CalculationHelpLink = ({text, onPress, testID}: LinkProps) => (
  <TouchableOpacity accessibilityRole="link" hitSlop={12} onPress={onPress} style={styles.row} testID={testID}>
    <Icon name="InfoCircle" width={20} height={20} color={Orange[600]} />
    <AppText color={Orange[600]} style={styles.text}>
      {text}
    </AppText>
  </TouchableOpacity>
);

type ModalProps = {
  visible: boolean;
  onClose: () => void;
  /**
   * Becomes a part of translation keys, such as `vatAndServiceCharge.roundingModal.title`. A
   * further value needs all five texts that the modal reads under it.
   */
  textKey: 'serviceChargeModal' | 'roundingModal';
  children: ReactNode;
};

/** Explains which orders have a service charge or a rounded total, and how it is calculated. */
export const CalculationHelpModal = ({visible, onClose, textKey, children}: ModalProps) => (
  <AppModal isVisible={visible} onBackButtonPress={onClose} onCloseButtonPress={onClose}>
    <View style={styles.content}>
      <AppText role="heading" fontSize="S16" fontWeight="Bold">
        {t(`vatAndServiceCharge.${textKey}.title`)}
      </AppText>
      <View>
        <OrderType text={t(`vatAndServiceCharge.${textKey}.noRoamly`)} isIncluded={false} />
        <OrderType text={t(`vatAndServiceCharge.${textKey}.includeDineIn`)} isIncluded />
        <OrderType text={t(`vatAndServiceCharge.${textKey}.includePos`)} isIncluded />
      </View>
      <AppText role="heading" fontSize="S16" fontWeight="Bold">
        {t(`vatAndServiceCharge.${textKey}.howToCalculate`)}
      </AppText>
      {children}
    </View>
  </AppModal>
);

/**
 * One line of the modal's list. The sign differs in shape as well as color, so the meaning doesn't
 * depend on seeing green and red.
 */
const OrderType = ({text, isIncluded}: {text: string; isIncluded: boolean}) => (
  <View style={styles.row}>
    <Icon
      name={isIncluded ? 'CheckCircle' : 'CloseCircle'}
      width={20}
      height={20}
      color={isIncluded ? Green[600] : Red[600]}
    />
    <AppText color={Gray[700]} style={styles.text}>
      {text}
    </AppText>
  </View>
);

/**
 * Without `flexShrink`, a long text would keep its full width in the row and run past the edge
 * instead of wrapping beside the icon.
 */
const styles = StyleSheet.create({
  content: {gap: Space.S12, padding: Space.S8},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flexShrink: 1},
});

/*
 * Edits the service charge of a shop and explains how it is calculated. The switch, the rate and
 * the modal's flag are kept in the store's form, which `useBillChargesForm` shares with the rest
 * of the screen. Nothing here checks the rate: saving the form does that and writes the error
 * message that the field shows.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {PriceField} from '@/ui/PriceField';
import {SwitchRow} from '@/ui/SwitchRow';
import {Space} from '@/ui/tokens';

import {CalculationHelpLink, CalculationHelpModal} from './CalculationHelp';
import {useBillChargesForm} from './useBillChargesForm';

export function ServiceChargeSetting() {
  // Switching off hides the field but leaves `serviceCharge` in the form, so switching on again
  // shows the same rate. `toSetting` sends 0 while the switch is off, whatever the hidden rate is.
  const [{serviceChargeActive, serviceCharge}, change] = useBillChargesForm();
  return (
    <View style={styles.part}>
      <SwitchRow
        isHeading
        title={t('vatAndServiceCharge.serviceCharge')}
        description={t('vatAndServiceCharge.serviceChargeDescription')}
        value={serviceChargeActive}
        onValueChange={() => change({serviceChargeActive: !serviceChargeActive})}
        testID="vatAndServiceCharge_serviceCharge"
      />
      {serviceChargeActive && (
        <PriceField
          $endIcon={<AppText fontWeight="Bold">%</AppText>}
          $errorMessage={serviceCharge.errorMessage}
          $containerStyle={styles.rate}
          $label={t('vatAndServiceCharge.serviceChargeLable')}
          onChangeText={value => change({serviceCharge: {value}})}
          testID="vatAndServiceCharge_rate"
          value={serviceCharge.value}
        />
      )}
      <CalculationHelpLink
        onPress={() => change({visibleServiceChargeDescriptionModal: true})}
        testID="vatAndServiceCharge_howToCalculate"
        text={t('vatAndServiceCharge.howToCalculateServiceCharge')}
      />
    </View>
  );
}

/**
 * Opened by the link in `ServiceChargeSetting` through the flag in the form. It is a component of
 * its own, so the screen can mount it outside the scrolling form.
 */
export function ServiceChargeDescriptionModal() {
  const [{visibleServiceChargeDescriptionModal}, change] = useBillChargesForm();
  return (
    <CalculationHelpModal
      visible={visibleServiceChargeDescriptionModal}
      onClose={() => change({visibleServiceChargeDescriptionModal: false})}
      textKey="serviceChargeModal"
    >
      <AppText>{t('vatAndServiceCharge.serviceChargeModal.howToCalculate1')}</AppText>
      <AppText>{t('vatAndServiceCharge.serviceChargeModal.howToCalculate2')}</AppText>
    </CalculationHelpModal>
  );
}

/**
 * The field takes half the width but stops at 120: in a part 200 wide it gets 100, in one 300 wide
 * it gets 120.
 */
const styles = StyleSheet.create({
  part: {gap: Space.S12},
  rate: {width: '50%', maxWidth: 120},
});

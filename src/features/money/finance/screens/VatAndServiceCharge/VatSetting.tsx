/*
 * Edits whether a shop charges VAT and, where allowed, whether prices include it. The switch and
 * the type are kept in the form in the store, while a ref remembers the type that isn't in use.
 * The ref lasts only while the component is mounted, so the screen remounts it for each shop.
 */
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {isVersionAllowed} from '@/base/version';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {VatType} from '@/shared/orders/orderKinds';
import {useRestaurant} from '@/store/useRestaurant';
import {Radio} from '@/ui/Radio';
import {SwitchRow} from '@/ui/SwitchRow';
import {Space} from '@/ui/tokens';

import {useBillChargesForm} from './useBillChargesForm';

export function VatSetting() {
  const [{vatActive, vatType}, change] = useBillChargesForm();
  const otherType = useRef<string>(VatType.INCLUSIVE);
  const isPos = useRestaurant()?.posEnabled === true;
  // Hides only the choice. The form keeps its `vatType`, and a save sends it even if the radios
  // aren't shown.
  const hasTypes = vatActive && (isPos || isVersionAllowed(String(getRemoteConfigValue('omxVatTypeAllowVersion'))));
  const types = [
    {type: VatType.INCLUSIVE, text: t('vatAndServiceCharge.inclusiveVat')},
    {type: VatType.EXCLUSIVE, text: t('vatAndServiceCharge.exclusive')},
  ];
  /** Swaps the VAT type with `otherType`. So switching VAT off and on again restores the user's choice. */
  const toggleAndSwapType = () => {
    // Must run before the ref is overwritten. From EXCLUSIVE, switching off puts INCLUSIVE in the
    // form and EXCLUSIVE in the ref, and switching on swaps them back. Reversed, the form would
    // get the type it already has.
    change({vatActive: !vatActive, vatType: otherType.current});
    otherType.current = vatType;
  };

  return (
    <View style={styles.part}>
      <SwitchRow
        isHeading
        title={t('vatAndServiceCharge.vat')}
        description={t(
          vatActive ? 'vatAndServiceCharge.vatDescriptionActive' : 'vatAndServiceCharge.vatDescriptionInAcitve',
        )}
        value={vatActive}
        onValueChange={toggleAndSwapType}
        testID="vatAndServiceCharge_vat"
      />
      {hasTypes && (
        <View role="radiogroup" aria-label={t('vatAndServiceCharge.vat')} style={styles.part}>
          {types.map(({type, text}) => (
            <Radio
              key={type}
              active={vatType === type}
              onActive={() => change({vatType: type})}
              testID={`vatAndServiceCharge_${type}`}
              text={text}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({part: {gap: Space.S12}});

/*
 * Draws one input for each limit the promotion had when the form opened, or a note in their place
 * if the discount has no end. It holds no state: amounts and faults come from the parent, and each
 * edit goes back as a complete limit under its name.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {LimitedForm} from '../../components/LimitedForm';
import type {DiscountDraft, Limit, LimitFaults, LimitName} from './discountDraft';

/**
 * The literal types from `as const` let `t` check the keys. `quota` lists its `unit` as undefined
 * so that the three entries can be destructured alike.
 */
const texts = {
  quota: {title: 'promotion.limit_promotion', description: 'promotion.limit_promotion_description', unit: undefined},
  limitPerOrder: {
    title: 'promotion.limit_amount_per_order',
    description: 'promotion.limit_amount_per_order_description',
    unit: 'promotion.per_order',
  },
  limitPerUser: {
    title: 'promotion.limit_amount',
    description: 'promotion.limit_amount_description',
    unit: 'promotion.each_person',
  },
} as const;

type Props = {
  /** The limits that the promotion already has. Staff can't add others. */
  names: LimitName[];
  /** The partner decides on the limits of a combo, except on its quota. */
  isCombo: boolean;
  limits: DiscountDraft['limits'];
  faults: LimitFaults;
  /**
   * Needed only for the message about a quota below the number of uses.
   */
  timesUsed: number;
  /** True if the discount has no end. Then it has no limits either. */
  noExpired: boolean;
  onChange: (name: LimitName, limit: Limit) => void;
};

/** How often the discount may be used. */
export function Limits({names, isCombo, limits, faults, timesUsed, noExpired, onChange}: Props) {
  // A wrong limit per order or per customer gets no text, but its field is still marked, because
  // `error` depends on the fault alone.
  const messageFor = (name: LimitName) => {
    const fault = faults[name];
    if (fault === 'missing') return t('promotion.field_required2');
    if (fault === 'wrong' && name === 'quota') return t('promotion.requiredMoreThanUsedQuota', {used: timesUsed});
    return undefined;
  };
  // Comes before the note, so a discount that never had limits doesn't get a text about them.
  if (names.length === 0) return null;
  if (noExpired) {
    return (
      <View style={styles.note}>
        <AppText fontWeight="Bold" fontSize="S16">
          {t('promotion.unlimitQuotaTitle')}
        </AppText>
        <AppText color={Gray[550]}>{t('promotion.unlimitQuotaDescription')}</AppText>
      </View>
    );
  }
  // The hidden limits of a combo stay in the draft and are still sent. A combo without a quota
  // shows nothing here.
  const shownNames = isCombo ? names.filter(name => name === 'quota') : names;
  return shownNames.map(name => {
    const {title, description, unit} = texts[name];
    // Both values are needed below: switching a limit off keeps its typed amount, and typing keeps
    // the switch as it is.
    const {limited, amount} = limits[name];
    return (
      <LimitedForm
        key={name}
        description={t(description)}
        error={faults[name] !== undefined}
        errorMessage={messageFor(name)}
        limited={limited}
        onActive={value => onChange(name, {limited: value, amount})}
        onChange={value => onChange(name, {limited, amount: value})}
        title={t(title)}
        unit={unit && t(unit)}
        value={amount}
        testID={`discount_${name}`}
      />
    );
  });
}

const styles = StyleSheet.create({note: {gap: Space.S4}});

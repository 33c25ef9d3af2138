/*
 * Shows the options of the item with their choices, and lets staff add or remove options unless
 * the item is a bundle. The list lives in the form: adding happens on another screen that hands
 * back a whole new list, removing filters the current one, and both end in `setOptions`.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {MenuOption as Option} from '@/shared/menu/menuRecords';
import {useIsMart} from '@/store/mart';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {CheckBoxIcon} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {LinkButton} from '@/ui/LinkButton';
import {Frame, Gray, Red, Space} from '@/ui/tokens';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';
import {Section} from './Section';

/** The options of the item, such as its size. */
export function MenuOption({restaurantId}: {restaurantId: number}) {
  const change = useChangeItemForm();
  const isMart = useIsMart();
  const {properties, isComboMenu, isBundleMenu, isPartnerMenu} = useItemFormFields(
    'properties',
    'isComboMenu',
    'isBundleMenu',
    'isPartnerMenu',
  );
  const options = properties.value;
  // Replaces the whole list, so callers must pass the options to keep as well.
  const setOptions = (value: Option[]) => change({properties: {value}});
  // Partner items, combos and items of a mart get no section at all, even if they hold options.
  // Bundles aren't excluded here, because theirs can still be read.
  const canHaveOptions = !isPartnerMenu && !isMart && !isComboMenu;
  // The options of a bundle are read-only.
  const hasNothingToShow = isBundleMenu && options.length === 0;
  // A bundle without options would leave an empty section that offers no button. Other items keep
  // the section when it is empty, as staff need its button to add the first option.
  if (!canHaveOptions || hasNothingToShow) return null;

  // The other screen starts from the current options and returns its result through `onOverride`.
  // Removing works by id: options 1, 2 and 3 without 2 leave 1 and 3 in their order.
  const add = () =>
    navigate('addOptionToMenu', {selectedOptions: options, onOverride: setOptions, businessId: restaurantId});
  return (
    <Section
      title={t('menu_option.all_options')}
      action={
        !isBundleMenu && (
          <LinkButton onPress={add} startIcon="Add" text={t('menu_option.add_option')} testID="editMenu_addOption" />
        )
      }
    >
      <MenuProperty
        properties={options}
        onRemove={isBundleMenu ? undefined : removed => setOptions(options.filter(({id}) => id !== removed.id))}
      />
    </Section>
  );
}

type ListProps = {
  /**
   * The type of an option decides how it looks: 'RADIO' is marked as required and has round icons,
   * 'CHECKBOX' has boxes, and another type would show its choices without an icon. The icons only
   * illustrate and can't be pressed.
   */
  properties: Option[];
  /** Without it, the list is read-only. */
  onRemove?: (option: Option) => void;
};

/** The list of the item's options, each with its choices. */
const MenuProperty = ({properties: options, onRemove}: ListProps) =>
  options.map(option => (
    <View key={option.id} style={styles.option}>
      <View style={styles.row}>
        <AppText fontWeight="Bold" style={styles.name}>
          {option.name.primary}
          {option.type === 'RADIO' && <AppText color={Gray[500]}>{` ${t('menu_option.required')}`}</AppText>}
        </AppText>
        {onRemove && (
          <AppIcon
            accessibilityLabel={`${t('common.delete')} ${option.name.primary}`}
            hitSlop={10}
            icon={<Icon name="CloseCircle" width={24} height={24} color={Red[600]} />}
            onPress={() => onRemove(option)}
            testID={`editMenu_removeOption${option.id}`}
          />
        )}
      </View>
      {option.values.map(({id, name, additionalPrice}) => (
        <View key={id} style={styles.row}>
          {option.type === 'RADIO' && <Icon name="RadioInactive" width={24} height={24} />}
          {option.type === 'CHECKBOX' && <CheckBoxIcon />}
          <AppText style={styles.name}>{name.primary}</AppText>
          <AppText>{`${additionalPrice}฿`}</AppText>
        </View>
      ))}
    </View>
  ));

/**
 * `name` takes the free width, which pushes the price or the delete button to the right edge. The
 * minimum height keeps rows with and without an icon equally tall.
 */
const styles = StyleSheet.create({
  option: {...Frame, gap: Space.S4, padding: Space.S12},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 32},
  name: {flex: 1},
});

import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../openOrder';
import {OrderFoodList, OrderStructureList} from './orderLists';

/** A table that ordered more: what is new stands first. */
export function DineInAddItem() {
  const order = useOpenOrder();
  return (
    <>
      <Group title={t('order.header.recent')} isOpenAtFirst>
        <OrderFoodList orderItems={order.latestAddedItems} />
        <OrderStructureList structuredOrderItems={order.latestStructuredOrderItems} />
      </Group>
      <Group title={t('order.header.previous')}>
        <OrderFoodList orderItems={order.oldestItems} />
        <OrderStructureList structuredOrderItems={order.oldestStructuredOrderItems} />
      </Group>
    </>
  );
}

function Group({title, isOpenAtFirst, children}: {title: string; isOpenAtFirst?: boolean; children: ReactNode}) {
  const [isOpen, toggle] = useToggle({value: isOpenAtFirst});
  return (
    <>
      <TouchableOpacity aria-expanded={isOpen} onPress={toggle} style={styles.header}>
        <AppText fontWeight="Bold" fontSize="S16" style={styles.title}>
          {title}
        </AppText>
        <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} />
      </TouchableOpacity>
      {isOpen && children}
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: Space.S16,
    backgroundColor: Gray[50],
  },
  title: {flex: 1},
});

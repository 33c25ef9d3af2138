/*
 * Splits the dishes of the open order into a recent and a previous group, each with its plain
 * items before its structured ones. The two groups fold independently, since each `Group` holds
 * its own toggle.
 */
import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {FoldHeader} from '@/ui/FoldHeader';
import {Gray} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';
import {OrderFoodList, OrderStructureList} from './orderLists';

/** The dishes of a table that has ordered more, the newest first. */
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

/**
 * A closed group doesn't mount its children, so any state inside the lists is lost when staff fold
 * it.
 */
function Group({title, isOpenAtFirst, children}: {title: string; isOpenAtFirst?: boolean; children: ReactNode}) {
  // The previous group doesn't pass `isOpenAtFirst`, so `value` is undefined there.
  const [isOpen, toggle] = useToggle({value: isOpenAtFirst});
  return (
    <>
      <FoldHeader isOpen={isOpen} onPress={toggle} style={styles.header}>
        <AppText fontWeight="Bold" fontSize="S16">
          {title}
        </AppText>
      </FoldHeader>
      {isOpen && children}
    </>
  );
}

const styles = StyleSheet.create({header: {backgroundColor: Gray[50]}});

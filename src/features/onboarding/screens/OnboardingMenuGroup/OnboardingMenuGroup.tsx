/*
 * Keeps an editable copy of the shop's menu groups as rows, and shows a text field for each row
 * that isn't deleted. The first load fills the rows, further pages are appended, and edits change
 * only this local state. The button checks the rows and saves them, then replaces them with the
 * saved groups, or with the rows that explain the failure. Callbacks address a row by its index in
 * the full array, so deleted rows count too.
 */
import {type ReactNode, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {useNextGroupsProps} from '@/shared/menu/useNextGroupsProps';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {RemoveRow} from '../../steps/RemoveRow';
import {StepTitle} from '../../steps/StepTitle';
import {trackOnboardingMenuGroup} from '../../steps/trackers';
import {useStep} from '../../steps/useStep';
import {explainFailure, loadGroups, saveGroups} from './groupRequests';
import {type GroupRow, hasFaults, newRow, removeRow, toRows, withFaults} from './groupRows';

const addRowIfNone = (rows: GroupRow[]) => (rows.length > 0 ? rows : [newRow]);

/** Lets staff edit the existing menu groups, and add new ones. */
export default function MenuGroupOnboarding({navigation}: ScreenProps) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurant()?.id;
  // `undefined` means not loaded yet, unlike an empty list: `save` does nothing then, so it can't
  // send an incomplete list.
  const [loadedRows, setRows] = useState<GroupRow[]>();
  const rows = loadedRows ?? [];
  useStep();

  // Holds the shop of the load that started last. If a load for shop 2 starts while the one for
  // shop 1 is waiting, this is 2 when the groups of shop 1 arrive, and they are dropped.
  const latestBusinessId = useRef(businessId);
  const [load, hasFailed] = useLoad(async () => {
    latestBusinessId.current = businessId;
    if (!businessId) return;
    const groups = await dispatch(loadGroups(businessId));
    const isForEarlierShop = latestBusinessId.current !== businessId;
    if (!isForEarlierShop) setRows(addRowIfNone(toRows(groups)));
  }, [businessId]);

  // Appends to `current`, not to `rows`, since the user may have typed while the page was loading.
  // Before the first load the state stays `undefined`, so a later page can't pass for the whole
  // list.
  const {ListFooterComponent: pageFooter, ...nextPage} = useNextGroupsProps(businessId, groups =>
    setRows(current => current && [...current, ...toRows(groups)]),
  );
  // Replaces the whole field, so typing also clears the error message at this name.
  const onChangePrimaryName = (index: number, value: string) =>
    setRows(rows.map((row, position) => (position === index ? {...row, primaryName: {value}} : row)));
  // A row that was never sent leaves the array. One with a group on the server, or with
  // unconfirmed names, stays as deleted, so that the next save can delete its group.
  const onRemoveItem = (index: number) => setRows(removeRow(rows, index));

  const [save, isSaving] = useOneAtATime(async () => {
    if (!businessId || !loadedRows) return;
    const checked = withFaults(loadedRows);
    setRows(checked);
    if (hasFaults(checked)) return;
    const [groups, failure] = await execPromise(dispatch(saveGroups(checked, businessId)));
    // An empty array is truthy, so a save that leaves no groups still counts as a success.
    if (!groups) {
      setRows(await dispatch(explainFailure(checked, businessId, failure)));
      return;
    }
    setRows(addRowIfNone(toRows(groups)));
    trackOnboardingMenuGroup.next(checked.length);
    // The user may have left this page during the save, and must not be pulled to the next step
    // then.
    if (navigation.isFocused()) navigate('onboardingAddMenu');
  });
  // The add button is off while this row is visible and empty. A deleted last row doesn't block
  // it, because the user can't fill that one.
  const lastRow = rows.at(-1);
  if (businessId && !loadedRows) return <WaitingPage hasFailed={hasFailed} retry={load} />;
  return (
    <CustomSafeAreaView style={styles.page}>
      <FlatList
        ListHeaderComponent={
          <StepTitle title={t('onboarding.menugroup.title')} description={t('onboarding.menugroup.description')} />
        }
        ListHeaderComponentStyle={styles.title}
        ListFooterComponent={
          <ListFooter
            pageFooter={pageFooter}
            disableCreateNewGroup={lastRow?.primaryName.value === '' && !lastRow.deleted}
            onCreateNewGroup={() => setRows([...rows, newRow])}
          />
        }
        contentContainerStyle={styles.list}
        data={rows}
        keyExtractor={(_, index) => String(index)}
        keyboardShouldPersistTaps="handled"
        renderItem={({item, index}) => (
          <MenuGroupInputItem
            groupSize={rows.length}
            index={index}
            item={item}
            onChangePrimaryName={onChangePrimaryName}
            onRemoveItem={onRemoveItem}
          />
        )}
        showsVerticalScrollIndicator={false}
        {...nextPage}
      />
      <ButtonBar onPress={save} testID="onboardingMenuGroup_continue" text={t('onboarding.menugroup.next')} />
      <Saving visible={isSaving} />
    </CustomSafeAreaView>
  );
}

type ItemProps = {
  index: number;
  item: GroupRow;
  /** The number of rows, including deleted ones. */
  groupSize: number;
  onChangePrimaryName: (index: number, text: string) => void;
  onRemoveItem: (index: number) => void;
};

/**
 * A deleted row renders nothing but keeps its place, so the indexes of the rows below don't shift.
 * A row that is alone in the array has no remove button.
 */
const MenuGroupInputItem = ({index, item, groupSize: rowCount, onChangePrimaryName, onRemoveItem}: ItemProps) =>
  !item.deleted && (
    <View style={styles.row}>
      <FormTextField
        $errorMessage={item.primaryName.errorMessage}
        $label={t('onboarding.menugroup.placeholder')}
        $width="auto"
        onChangeText={text => onChangePrimaryName(index, text)}
        style={styles.field}
        testID={`onboardingMenuGroup_group_${index}`}
        value={item.primaryName.value}
      />
      {rowCount > 1 && (
        <RemoveRow onPress={() => onRemoveItem(index)} testID={`onboardingMenuGroup_remove_group_${index}`} />
      )}
    </View>
  );

type FooterProps = {pageFooter: ReactNode; disableCreateNewGroup: boolean; onCreateNewGroup: () => void};

/**
 * Includes `pageFooter` because the list takes a single footer. The page takes it out of
 * `nextPage`, which is spread last and would otherwise replace this component.
 */
const ListFooter = ({pageFooter, disableCreateNewGroup, onCreateNewGroup}: FooterProps) => (
  <View style={styles.footer}>
    <AppText color={Gray[550]}>{t('onboarding.menugroup.example')}</AppText>
    <AppButton
      mode="flat"
      size="medium"
      disabled={disableCreateNewGroup}
      onPress={onCreateNewGroup}
      startIcon={<Icon name="Add" width={20} height={20} color={Gray[700]} />}
      style={styles.add}
      testID="onboardingMenuGroup_addGroup"
      text={t('onboarding.menugroup.add')}
    />
    {pageFooter}
  </View>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.Form, padding: Space.S16},
  title: {marginBottom: Space.S24},
  row: {flexDirection: 'row', gap: Space.S8, marginBottom: Space.S16},
  field: {flex: 1},
  footer: {gap: Space.S12},
  add: {alignSelf: 'flex-start'},
});

/*
 * Draws the checkboxes that assign the edited items to menu groups. The selection is a controlled
 * value: a press hands a new field to `onChange`, and nothing is stored here. Further groups are
 * requested through the store, but the rows come from the `groups` prop, so a loaded page shows up
 * once the caller passes a longer list.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {MissingMenu} from '@/shared/menu/MissingMenu';
import {toggleListValue} from '@/shared/menu/menuLists';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {MenuGroup} from '@/shared/menu/state/menu';
import type {Field} from '@/store/formFields';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {CheckBox} from '@/ui/CheckBox';
import {LinkButton} from '@/ui/LinkButton';
import {ShowMore} from '@/ui/ShowMore';
import {Space} from '@/ui/tokens';
import {Section} from '../screens/EditMenu/Section';

type Props = {
  groups: MenuGroup[];
  restaurantId: number;
  /** The ids of the selected groups. The only error of this field is a missing group. */
  field: Field<string[]>;
  /**
   * Receives a replacement field with nothing but a `value`, so an earlier `errorMessage`
   * disappears as soon as staff toggle a group.
   */
  onChange: (field: Field<string[]>) => void;
  /**
   * Hides the button for a new group and disables the checkboxes. A group with `forbidOmxAddItem`
   * is disabled even if this is false.
   */
  isLocked?: boolean;
  onCreate: () => void;
  testID: string;
};

/** Lets staff choose the menu groups to which the edited items belong. */
export const GroupChoice = ({groups, restaurantId, field, onChange, isLocked = false, onCreate, testID}: Props) => (
  <Section
    action={!isLocked && <LinkButton onPress={onCreate} startIcon="Add" text={t('menu.create_group')} />}
    errorMessage={field.errorMessage && `*${t('menu.error_add_groups_required')}`}
    title={t('menu.menu_groups')}
  >
    <View style={styles.groups}>
      {groups.map(({gid, name, forbidOmxAddItem}) => (
        <CheckBox
          key={gid}
          active={field.value.includes(gid)}
          disable={isLocked || forbidOmxAddItem}
          onActive={() => onChange({value: toggleListValue(field.value, gid)})}
          text={name.primary}
          testID={`${testID}_group_${gid}`}
        />
      ))}
    </View>
    <MissingMenu businessId={restaurantId} />
    <MoreGroups restaurantId={restaurantId} />
  </Section>
);

/**
 * Takes the paging state from the store, not from props, and disappears as soon as there is no
 * next page.
 */
function MoreGroups({restaurantId}: {restaurantId: number}) {
  const dispatch = useAppDispatch();
  const {nextGroup, isFetching} = useAppSelector(({menu}) => menu);
  if (!nextGroup) return null;
  return <ShowMore isBusy={isFetching} load={() => dispatch(actionsMenu.loadMoreMenuGroup(restaurantId))} />;
}

const styles = StyleSheet.create({groups: {gap: Space.S16, paddingVertical: Space.S8}});

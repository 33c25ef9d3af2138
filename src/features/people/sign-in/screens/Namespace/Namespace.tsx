/*
 * Lists the user's shops in sections, one per group, and lets the user leave a group after a
 * confirmation. The groups come from the store; this screen loads the first page, further pages
 * and more shops within a group. Rows and section footers share one hook for leaving, so both show
 * the same busy state. That state covers the open question as well as the running request.
 */
import {useState} from 'react';
import {type ImageSourcePropType, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AlertButton} from '@/store/state/customAlert';
import type {Namespace as ShopGroup} from '@/store/state/namespace';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {SectionList} from '@/ui/SectionList';
import {Column, Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {WaitingPage} from '@/ui/WaitingPage';

import {NamespaceItem} from './NamespaceItem';
import {SectionFooter} from './SectionFooter';

const leavePicture: ImageSourcePropType = require('../../../../../../assets/images/leave-restaurant.png');

/** Lets the user leave a group of shops, and asks before. */
function useLeaveGroup() {
  const dispatch = useAppDispatch();
  const [leavingId, setLeavingId] = useState<string>();
  // Remembers which group the open question is about, along with the very array of buttons given
  // to the alert. The array serves as the alert's identity: if the store holds another one, the
  // question is gone and the group is no longer busy.
  const [leaveAlert, setLeaveAlert] = useState<{id: string; buttons: AlertButton[]}>();
  // Another alert may replace the question before the user has answered it.
  const isLeaveAlertOpen = useAppSelector(
    ({customAlert}) => leaveAlert !== undefined && customAlert.buttons === leaveAlert.buttons,
  );

  const leave = async (id: string) => {
    setLeavingId(id);
    // execPromise returns a failure instead of throwing it, so the next line runs either way and
    // the group doesn't stay busy after a failed request.
    await execPromise(dispatch(actionsNamespace.leaveNamespace(id)));
    setLeavingId(undefined);
  };
  const askToLeave = ({id}: ShopGroup) => {
    const title = t('namespace.titleDialogLeaveStore');
    const message = t('namespace.descriptionDialogLeaveStore');
    const buttons = [{text: t('common.cancel')}, {text: t('common.ok'), onPress: () => void leave(id)}];
    // The state and the alert have to get the same array. A copy in either place would make the
    // comparison above false, and the button would stay active while the question is open.
    setLeaveAlert({id, buttons});
    dispatch(actionsAlert.setCustomAlert(title, message, buttons, {imageSource: leavePicture}));
  };
  // True from the question until the request ends: pressing OK sets leavingId, which keeps the
  // group busy once the alert has closed. Cancelling leaves leavingId unset, so the button returns
  // with the closing of the alert.
  const isAskingOrLeaving = ({id}: ShopGroup) => id === leavingId || (isLeaveAlertOpen && id === leaveAlert?.id);
  return {askToLeave, isAskingOrLeaving};
}

/** The shops in which the user works, with a button to leave each group of shops (namespace). */
export default function Namespace() {
  const dispatch = useAppDispatch();
  const {data} = useAppSelector(state => state.namespace.namespaceList.value);
  const {askToLeave, isAskingOrLeaving} = useLeaveGroup();
  const [load, hasFailed, isLoading] = useLoad(() => dispatch(actionsNamespace.getNamespace()));
  const nextPageProps = useNextPageProps(data, () => dispatch(actionsNamespace.loadMoreNamespace()));
  // A group without loaded shops becomes a section with no rows. Its footer is still rendered, so
  // it can be left from there.
  const sections = data.map(group => ({group, key: group.id, data: group.businesses?.data ?? []}));
  // The waiting page stands in only for an empty list, so a failed reload doesn't hide groups
  // already in the store. If loading ends without groups, the list stays blank.
  return (
    <CustomSafeAreaView style={styles.page}>
      <SectionList
        contentContainerStyle={styles.list}
        keyExtractor={({id}) => String(id)}
        ListEmptyComponent={isLoading || hasFailed ? <WaitingPage hasFailed={hasFailed} retry={load} /> : null}
        renderItem={({item, index, section: {group}}) => (
          <NamespaceItem
            index={index}
            isFetching={isAskingOrLeaving(group)}
            item={item}
            onPress={() => askToLeave(group)}
          />
        )}
        renderSectionFooter={({section: {group}}) => (
          <SectionFooter
            isFetching={isAskingOrLeaving(group)}
            loadMoreBusiness={() => dispatch(actionsNamespace.loadMoreBusiness(group))}
            onSelectNamespace={() => askToLeave(group)}
            section={group}
          />
        )}
        sections={sections}
        stickySectionHeadersEnabled={false}
        {...nextPageProps}
      />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.Form, padding: Space.S16},
});

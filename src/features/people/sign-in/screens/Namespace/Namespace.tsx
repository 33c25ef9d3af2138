import {useEffect, useState} from 'react';
import {type ImageSourcePropType, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AlertButton} from '@/store/state/customAlert';
import type {Namespace as Entry} from '@/store/state/namespace';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {LoadingMore} from '@/ui/LoadingMore';
import {SectionList} from '@/ui/SectionList';
import {Column, Gray, Space} from '@/ui/tokens';

import {NamespaceItem} from './NamespaceItem';
import {SectionFooter} from './SectionFooter';

const leavePicture: ImageSourcePropType = require('../../../../../../assets/images/leave-restaurant.png');

/** The shops that the user can work in, with a way out of each group of them. */
export default function Namespace() {
  const dispatch = useAppDispatch();
  const {value, isFetching} = useAppSelector(state => state.namespace.namespaceList);
  const [leavingId, setLeavingId] = useState<string>();
  const [question, setQuestion] = useState<{id: string; buttons: AlertButton[]}>();
  // Another alert may take its place before it is answered.
  const isAsking = useAppSelector(({customAlert}) => customAlert.buttons === question?.buttons);
  useEffect(() => {
    fireAndForget(dispatch(actionsNamespace.getNamespace()));
  }, [dispatch]);

  const leave = async (id: string) => {
    setLeavingId(id);
    await execPromise(dispatch(actionsNamespace.leaveNamespace(id)));
    setLeavingId(undefined);
  };
  const askToLeave = ({id}: Entry) => {
    const title = t('namespace.titleDialogLeaveStore');
    const message = t('namespace.descriptionDialogLeaveStore');
    const buttons = [{text: t('common.cancel')}, {text: t('common.ok'), onPress: () => void leave(id)}];
    const none = undefined;
    setQuestion({id, buttons});
    dispatch(actionsAlert.setCustomAlert(title, message, buttons, none, none, none, none, leavePicture));
  };
  const isLeaving = ({id}: Entry) => id === leavingId || (isAsking && id === question?.id);

  const sections = value.data.map(entry => ({entry, key: entry.id, data: entry.businesses?.data ?? []}));
  return (
    <CustomSafeAreaView style={styles.page}>
      <SectionList
        contentContainerStyle={styles.list}
        keyExtractor={({id}) => String(id)}
        ListFooterComponent={<LoadingMore isFetching={isFetching} />}
        onEndReached={() => fireAndForget(dispatch(actionsNamespace.loadMoreNamespace()))}
        onEndReachedThreshold={0.1}
        renderItem={({item, index, section: {entry}}) => (
          <NamespaceItem index={index} isFetching={isLeaving(entry)} item={item} onPress={() => askToLeave(entry)} />
        )}
        renderSectionFooter={({section: {entry}}) => (
          <SectionFooter
            isFetching={isLeaving(entry)}
            loadMoreBusiness={() => fireAndForget(dispatch(actionsNamespace.loadMoreBusiness(entry)))}
            onSelectNamespace={() => askToLeave(entry)}
            section={entry}
          />
        )}
        sections={sections}
        stickySectionHeadersEnabled={false}
      />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.Form, padding: Space.S16},
});

/*
 * Runs the tutorial as a popup with four pages, where `page` is the only local state. The first
 * three pages get `nextPage`, and the last one gets the closing action instead. The close button
 * on the first page and the finish button on the last dispatch the same thunk, which closes the
 * popup and stores that the shop has seen it. From the second page on, the header has a back
 * button in place of the close button.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';
import {AppIcon} from '@/ui/AppIcon';
import {Icon} from '@/ui/Icon';
import {PageOverApp} from '@/ui/PageOverApp';
import {Gray, Orange, Space} from '@/ui/tokens';

import {Epayment, PickUp, Report, StartPage} from './pages';

/**
 * One bar for each page. A new page needs an entry here and its own line in the render below.
 * `nextPage` has no upper limit, so a page number without such a line would show an empty body.
 */
const steps = [0, 1, 2, 3];

/** Closes the tutorial, and stores `false`, so that it never shows again for this shop on this device. */
const closeAndSaveSeen = (): AppThunk => (dispatch, getState) => {
  const {restaurant, storage} = getState();
  dispatch(actionsPopup.close());
  const id = restaurant.value?.id;
  // Without a shop, the popup closes but nothing is stored. The spread keeps the entries of other
  // shops: for shop 8, `{5: false}` becomes `{5: false, 8: false}`.
  if (id) fireAndForget(dispatch(actionsStorage.set('popup_start_gp', {...storage.popup_start_gp, [id]: false})));
};

/** Shows a shop once which services it gets with the commission (GP) contract. */
export default function TutorialGp() {
  const dispatch = useAppDispatch();
  const vdoUrl = useAppSelector(({config}) => config.value?.omxConfig.tutorialVdoUrl) ?? '';
  const [page, setPage] = useState(0);
  const nextPage = () => setPage(page + 1);
  const onRequestClose = () => dispatch(closeAndSaveSeen());

  return (
    <PageOverApp animationType="fade">
      <View style={styles.header}>
        {page === 0 ? (
          <AppIcon
            accessibilityLabel={t('common.close')}
            icon={<Icon name="Close" color={Gray[700]} />}
            onPress={onRequestClose}
            style={styles.headerButton}
            testID="tutorialGp_close"
          />
        ) : (
          <AppIcon
            accessibilityLabel={t('common.back')}
            icon={<Icon name="LeftArrow" color={Gray[700]} />}
            onPress={() => setPage(page - 1)}
            style={styles.headerButton}
            testID="tutorialGp_back"
          />
        )}
      </View>
      <View style={styles.steps}>
        {steps.map(step => (
          <View key={step} style={[styles.step, step <= page && styles.done]} />
        ))}
      </View>
      {page === 0 && <StartPage nextPage={nextPage} />}
      {page === 1 && <Epayment nextPage={nextPage} />}
      {page === 2 && <PickUp nextPage={nextPage} />}
      {page === 3 && <Report onRequestClose={onRequestClose} vdoUrl={vdoUrl} />}
    </PageOverApp>
  );
}

/**
 * `done` comes after `step` in the style array, so its colour wins. When `page` is 2, bars 0 to 2
 * have it and bar 3 stays grey.
 */
const styles = StyleSheet.create({
  header: {alignItems: 'flex-start', borderBottomWidth: 1, borderColor: Gray[100]},
  headerButton: {padding: 10, marginHorizontal: Space.S4},
  steps: {flexDirection: 'row', gap: 5, justifyContent: 'center', paddingTop: Space.S16},
  step: {width: 40, height: 4, borderRadius: 5, backgroundColor: Gray[400]},
  done: {backgroundColor: Orange[600]},
});

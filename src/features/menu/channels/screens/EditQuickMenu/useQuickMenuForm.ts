import {useEffect, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {contentOf} from '../../../editor/itemInput';
import {actionsMultiChannel} from '../../operations/multiChannel';
import {type EditQuickMenuPage, eventEditQuickMenuPage} from '../../state/editQuickMenuPage';
import type {MultiChannel} from '../../state/multiChannel';
import {mapAddQuickMenus, toFormItem} from './quickMenu';

const {setEditQuickMenuPage, resetEditQuickMenuPage} = eventEditQuickMenuPage;

/** Only shops with the point-of-sale product have any. They do without them when they can't be read. */
const loadChannels =
  ({businessInformation: {id}, posEnabled}: Business): AppThunk<Promise<MultiChannel[] | undefined>> =>
  async dispatch => {
    if (!posEnabled) return undefined;
    const [page] = await execPromise(dispatch(actionsMultiChannel.getMultiChannel(id)));
    return page?.items ?? [];
  };

/** An item that stays keeps what was typed for it. */
const fill =
  (presets: PartnerItem[], channels?: MultiChannel[]): AppThunk =>
  (dispatch, getState) => {
    const known = getState().ui.editQuickMenuPage.quickMenuItems;
    const quickMenuItems = presets.map(
      preset => known.find(({id}) => id === preset.id) ?? toFormItem(preset, channels),
    );
    dispatch(setEditQuickMenuPage({quickMenuItems}));
  };

/** Fills the form for the presets, and empties it at the end. Tells whether it is filled, and changed since. */
export function useQuickMenuForm(presets: PartnerItem[], shop: Business) {
  const dispatch = useAppDispatch();
  const [filled, setFilled] = useState<{presets: PartnerItem[]; channels?: MultiChannel[]}>();
  const page = useAppSelector(({ui}) => ui.editQuickMenuPage);
  useEffect(() => {
    let isOver = false;
    void dispatch(loadChannels(shop)).then(channels => {
      if (isOver) return;
      dispatch(fill(presets, channels));
      setFilled({presets, channels});
    });
    return () => {
      isOver = true;
    };
  }, [dispatch, presets, shop]);
  useEffect(() => () => void dispatch(resetEditQuickMenuPage()), [dispatch]);
  const isFilled = filled?.presets === presets;
  const contentIn = (form: EditQuickMenuPage) => mapAddQuickMenus(form, 0, shop.posEnabled).map(contentOf).join();
  const quickMenuItems = presets.map(preset => toFormItem(preset, filled?.channels));
  const opened = {...page, quickMenuItems, menuGroupIds: {value: []}};
  return {isFilled, isChanged: isFilled && contentIn(page) !== contentIn(opened)};
}

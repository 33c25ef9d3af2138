import {type ComponentProps, useId, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {useLoad} from '@/base/useLoad';
import {useAppDispatch} from '@/store/hooks';
import {type EditForm, saveMergedChanges} from '@/store/operations/newestRecord';
import type {AppThunk} from '@/store/types';
import {EmptyList} from '@/ui/EmptyList';
import {WaitingPage} from '@/ui/WaitingPage';
import {SortPage} from '../SortPage';
import {ensureCanEditGroups} from './ensureCanEditGroups';

/** `toRequest` and `send` save the order. `reload` runs after a failure. */
type Props<Row, Request extends object> = Pick<EditForm<Row[], Request, unknown>, 'toRequest' | 'send' | 'reload'> &
  Pick<ComponentProps<typeof SortPage<Row>>, 'excludeData' | 'renderItem' | 'saveText'> & {
    read: AppThunk<Promise<Row[]>>;
    /** Sorts the rows for the first display. */
    arrange?: (rows: Row[]) => Row[];
    emptyText: string;
  };

/** Loads a whole list of the menu from the server, lets staff sort it, and saves the order. */
export function SortServerList<Row extends {id: string}, Request extends object>(props: Props<Row, Request>) {
  const {read, arrange = rows => rows, toRequest, send, reload, emptyText, ...sortPageProps} = props;
  const dispatch = useAppDispatch();
  const formId = useId();
  const [openedRows, setOpenedRows] = useState<Row[]>();
  const [rows, setRows] = useState<Row[]>([]);
  const [load, hasFailed] = useLoad(async () => {
    const serverRows = await dispatch(read);
    setOpenedRows(serverRows);
    setRows(arrange(serverRows));
  });
  if (!openedRows) return <WaitingPage hasFailed={hasFailed} retry={load} />;
  if (rows.length === 0) return <EmptyList text={emptyText} />;

  const save = async () => {
    if (!dispatch(ensureCanEditGroups())) return false;
    // Merged with what other devices have changed since the page opened.
    const change = saveMergedChanges({
      formId,
      read,
      opened: openedRows,
      edited: toRequest(rows),
      toRequest,
      send,
      reload,
    });
    const [saved] = await execPromise(dispatch(change));
    return Boolean(saved);
  };
  return <SortPage {...sortPageProps} data={rows} keyExtractor={({id}) => id} onSave={save} setData={setRows} />;
}

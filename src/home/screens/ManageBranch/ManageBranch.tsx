import type {Screen} from '@/base/screen';
import {useRevampHomePageEnabled} from '@/config/flags';
import {lazyComponent} from '@/ui/lazyComponent';
import {WaitingPage} from '@/ui/WaitingPage';

import {ClassicHome} from './ClassicHome';

const RevampHomePage = lazyComponent(() => import('../RevampHomePage/RevampHomePage'), WaitingPage);

/** `askedAt`: a new time makes the home ask staff whether the shop opens. Set by a notification. */
type Params = {askedAt?: number} | undefined;

/** The home of a shop. With a feature flag, `RevampHomePage` replaces it. */
const ManageBranch: Screen<Params> = ({route}) =>
  useRevampHomePageEnabled() ? <RevampHomePage /> : <ClassicHome askedAt={route.params?.askedAt} />;

export default ManageBranch;

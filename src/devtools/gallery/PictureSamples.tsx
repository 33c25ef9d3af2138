import {AppText} from '@/ui/AppText';
import {Images} from '@/ui/images/Images';
import {BearError, NoStore} from '@/ui/images/scenes';
import {Green} from '@/ui/tokens';

import {Row} from './Section';

const {BasicChecklist, ChangePin, ChecklistSuccess, FundamentalBackground, LockedBear, RestaurantMissions, ...bars} =
  Images;

export const PictureSamples = () => (
  <>
    <Row>
      <BasicChecklist width={72} height={72} />
      <RestaurantMissions width={72} height={72} />
      <FundamentalBackground width={107} height={64} />
      <ChangePin width={170} height={120} />
      <LockedBear width={227} height={140} />
      <ChecklistSuccess width={275} height={135} />
      <BearError width={232} height={148} />
      <NoStore width={232} height={148} />
    </Row>
    {Object.entries(bars).map(([name, Bar]) => (
      <Row key={name}>
        <Bar width={320} height={40} color={name.includes('Complete') ? Green[500] : undefined} />
        <AppText fontSize="S10">{name}</AppText>
      </Row>
    ))}
  </>
);

/*
 * Shows a set of pictures at fixed sizes, then one row for each progress bar with its name beside
 * it.
 */
import {AppText} from '@/ui/AppText';
import {Images} from '@/ui/images/Images';
import {BearError, NoStore} from '@/ui/images/scenes';
import {Green} from '@/ui/tokens';

import {Row} from './Section';

/**
 * Picks the bars by the start of their name, so a new image whose name begins with "Progressbar"
 * gets a row here without further change.
 */
const progressBars = Object.entries(Images).filter(([name]) => name.startsWith('Progressbar'));

/**
 * Names that contain "Complete" are drawn in green. The others get undefined, which leaves the
 * colour to the picture.
 */
export const PictureSamples = () => (
  <>
    <Row>
      <Images.BasicChecklist width={72} height={72} />
      <Images.RestaurantMissions width={72} height={72} />
      <Images.FundamentalBackground width={107} height={64} />
      <Images.ChangePin width={170} height={120} />
      <Images.LockedBear width={227} height={140} />
      <Images.ChecklistSuccess width={275} height={135} />
      <BearError width={232} height={148} />
      <NoStore width={232} height={148} />
    </Row>
    {progressBars.map(([name, Bar]) => (
      <Row key={name}>
        <Bar width={320} height={40} color={name.includes('Complete') ? Green[500] : undefined} />
        <AppText fontSize="S10">{name}</AppText>
      </Row>
    ))}
  </>
);

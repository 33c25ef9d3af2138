/*
 * Announces campaigns and popups, and turns on the two flags that go with them. The shops and
 * their orders aren't touched.
 */
import {showPopups} from '../announcements';
import {announceCampaigns} from '../campaigns';
import type {Situation} from '../world';

const situation: Situation = {
  title: 'News: what the platform announces comes up over the home',
  flags: ['dpq.omx-app.revamp-homepage-banner.allowed-version', 'dpq.omx-app.campaign-penetration.allowed-version'],
  arrange(world) {
    announceCampaigns(world);
    showPopups(world);
  },
};

export default situation;

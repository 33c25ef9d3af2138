import {facts} from '@/device/facts';

// Import this first: measured is what merchants have. Sandbox builds also keep every exchange for the developer tools.
facts.appId = 'app.dpq.merchant';

import {facts} from '@/device/facts';

// Import this file first. It selects a production build: in sandbox builds, the developer tools also record each
// request.
facts.appId = 'app.dpq.merchant';

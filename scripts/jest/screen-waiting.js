const {configure} = require('@testing-library/react-native');

// Real servers on a busy machine take their time.
configure({asyncUtilTimeout: 10_000});

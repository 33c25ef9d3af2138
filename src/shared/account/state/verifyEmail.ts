import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

// Signing up for the sales report: by e-mail (`registerReport`), and in the messenger (`registerZEL`). An action
// without "Success" in its name sets `inProgress`.

type SignUp = {inProgress: boolean; success: boolean};

type State = {registerReport: SignUp; registerZEL: SignUp};

const initialState: State = {
  registerReport: {inProgress: false, success: false},
  registerZEL: {inProgress: false, success: false},
};

const slice = createSlice({
  name: 'verifyEmail',
  initialState,
  reducers: {
    setVerifyReportEmail({registerReport}, {payload: inProgress}: PayloadAction<boolean>) {
      registerReport.inProgress = inProgress;
    },
    setVerifyReportEmailSuccess({registerReport}, {payload: success}: PayloadAction<boolean>) {
      registerReport.success = success;
    },
    setVerifyReportZel({registerZEL}, {payload: inProgress}: PayloadAction<boolean>) {
      registerZEL.inProgress = inProgress;
    },
    /** Unused. */
    setVerifyReportZelSuccess({registerZEL}, {payload: success}: PayloadAction<boolean>) {
      registerZEL.success = success;
    },
  },
});

export const eventVerifyEmail = slice.actions;
export default slice.reducer;

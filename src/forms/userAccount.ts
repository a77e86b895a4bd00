import { getState } from '../store/store'

/** The bank's last answer about the user's account. */
export const userAccount = () => getState().LoginConfigurationReducer.getUserAccountData

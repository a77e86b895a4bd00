import { getState } from '@/store/container'

/** The bank's last answer about the user's account. */
export const userAccount = () => getState().LoginConfigurationReducer.getUserAccountData

import type { Id } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { ApiEndpoints } from '@/network/endpoints'
import { get, post, put, remove, segment, withQuery } from '@/network/call'
import type { ServerCall } from '@/network/call'
import type { ApiResponse } from '@/network/types'
import type { RequestRow } from './requestRow'

/** The content of a body's `data`, not the record around it. */
type Data = Readonly<Record<string, unknown>> & { readonly data?: never; readonly payload?: never }
/** The bank requires the user's identifier, although the token identifies the user, too. */
type Named = Readonly<{ userIdentifier: string }>
type Submit = { payload: Data | FormData; method: string }
type AppSubmit = Submit & { accessToken?: string }
type Configured = { payload: Data; methodType?: string; methodName?: string }

/** A page id that was copied into the bank's configuration may end with a blank. */
const pageSegment = (id: string) => segment(id.trim())
const page = ({ payload }: { payload: string }) => get(ApiEndpoints.layoutDetails + pageSegment(payload))
const report = ({ payload }: { payload: string }) => get(ApiEndpoints.reportConfigurationNew + pageSegment(payload))
const submit = ({ payload, method }: Submit) => post(method, payload)
const appSubmit = ({ payload, method }: AppSubmit) => post(method, payload)

/** The path that the bank configured, or else the app's own. */
const pathOr = (configured: string | undefined, own: string) => (isEmpty(configured) ? own : configured)

/** The bank configures the path and the id. If one is missing, nothing must be deleted. */
function removal(url: string, id: string) {
  if (isEmpty(url) || isEmpty(id)) throw new Error('Nothing is named to be deleted')
  return remove(url + segment(id))
}

const transaction = ({ payload }: { payload: Data }) => post(ApiEndpoints.getTransactionStatus, payload)
const filtered = (moduleType: string, userType: string) =>
  get(withQuery(ApiEndpoints.getLayoutByfilter, { moduleType, accessChannel: 'app', userType }))

/** A request whose method and path the bank configured. The method only counts in upper case. */
const configured = ({ payload, methodType, methodName }: Configured): ServerCall | undefined => {
  if (!methodName || isEmpty(methodName)) return undefined
  if (methodType === 'POST') return post(methodName, payload)
  if (methodType === 'GET') return get(methodName)
  return undefined
}
const configuredCredential = (fields: Configured) => (configured(fields)?.method === 'GET' ? 'build' : 'user')
const cardCall = (fields: Configured) => configured(fields) ?? { answer: {} as ApiResponse }

const REGISTERED: ApiResponse = {
  responseCode: 0,
  errCode: 6002,
  message: 'You will receive an Email on your registered Email ID',
  data: [],
  statusCode: 200,
}

/**
 * Every request whose answer is kept in the store, by the type of its action. The app itself never sends those marked
 * `@public`.
 */
export const requests = {
  GET_FAQ_CATEGORIES: {
    slice: 'FAQReducer',
    into: ['faqs_categories_list', 'faqcategoryloading'],
    creator: 'getFaqcategories',
    credential: 'build',
    send: () => get(ApiEndpoints.getAllFaqCategory),
    events: { clear: null },
    bare: true,
  },
  GET_FAQ_QUESTIONS: {
    slice: 'FAQReducer',
    into: ['faqs', 'faqloading'],
    creator: 'getFaqquestions',
    credential: 'build',
    send: () => get(ApiEndpoints.getAllFaqQuestion),
    events: { clear: null },
    bare: true,
    onlyAccepted: true,
  },
  /** @public */
  GET_ALL_PAGES: {
    slice: 'PageContentAppReducer',
    into: ['allPages', 'isLoadingAllPages'],
    creator: 'getAllPages',
    credential: 'none',
    send: () => get(ApiEndpoints.getAllPages),
    events: { clear: ['CLEAR_GET_ALL_PAGES', 'clearGetAllPages'] },
  },
  GET_PAGE_CONTENTS: {
    slice: 'PageContentAppReducer',
    into: ['pageContents', 'loading'],
    creator: 'getPageContents',
    credential: 'build',
    // Outside the content system, `page_id` is a whole path with its query.
    send: ({ payload, isCMSApiCall = true }: { payload: { page_id: string }; isCMSApiCall?: boolean }) =>
      get(isCMSApiCall ? ApiEndpoints.cmsGetPageById + pageSegment(payload.page_id) : payload.page_id),
  },

  GET_SITE_SETTING: {
    slice: 'SiteSettingsReducer',
    into: ['siteSettingsData', 'siteSettingsLoading', 'siteSettingsError'],
    creator: 'getSiteSettings',
    credential: 'build',
    send: ({ payload }: { payload: { userType: string } }) =>
      get(`${ApiEndpoints.getSiteSettingBySiteId}_${segment(payload.userType)}_app`),
    events: { clear: ['CLEAR_SITE_SETTING', 'clearSiteSettings'] },
    keep: true,
    onlyAccepted: true,
  },
  GET_PAGE_BLOCK_DATA: {
    slice: 'SiteSettingsReducer',
    into: ['pageBlockData', 'pageBlockLoading', 'pageBlockError'],
    creator: 'getPageBlock',
    credential: 'build',
    send: () => get(ApiEndpoints.getBlocks),
    events: { clear: null },
  },
  /** @public */
  GET_SERVICE_CONFIGURATION: {
    slice: 'SiteSettingsReducer',
    into: ['serviceConfigurationData', 'serviceConfigurationLoading', 'serviceConfigurationError'],
    creator: 'getServiceConfiguration',
    credential: 'build',
    send: ({ payload }: { payload: { userType: string } }) =>
      get(`${ApiEndpoints.getServiceConfiguration}${segment(payload.userType)}_app`),
  },
  /** @public */
  GET_SERVICE_LIST: {
    slice: 'SiteSettingsReducer',
    into: ['serviceListData', 'serviceListLoading', 'serviceListError'],
    creator: 'getServiceList',
    credential: 'user',
    send: ({ payload, method }: { payload: Data; method?: string }) =>
      post(pathOr(method, ApiEndpoints.getService), payload),
    changes: false,
  },
  GET_PROFILE_USER_ACCOUNT: {
    slice: 'SiteSettingsReducer',
    into: ['getProfileUserAccountData', 'isProfileUserAccountConfiguring', 'getProfileUserAccountError'],
    creator: 'getProfileUserAccount',
    credential: 'user',
    send: ({ payload, isManageUser }: { payload: Data; isManageUser?: boolean }) =>
      post(isManageUser ? ApiEndpoints.getchilduserinfo : ApiEndpoints.getUserAccount, payload),
    events: { clear: ['CLEAR_PROFILE_USER_ACCOUNT', 'clearProfileUserAccount'] },
    other: {
      when: 'isManageUser',
      into: ['otherUserAccountData', 'isProfileUserAccountConfiguring', 'otherUserAccountError'],
      events: {
        success: ['OTHER_USER_ACCOUNT_SUCCESS', 'otherUserAccountSuccess'],
        failure: ['OTHER_USER_ACCOUNT_FAILURE', 'otherUserAccountFailure'],
        clear: ['CLEAR_OTHER_USER_ACCOUNT', 'clearOtherUserAccount'],
      },
    },
    also: 'GET_USER_ACCOUNT',
    changes: false,
  },
  GET_LANGUAGES: {
    slice: 'AppSettingsReducer',
    into: ['languages', 'loading'],
    creator: 'getLanguages',
    credential: 'build',
    send: () => get(ApiEndpoints.getActiveDefaultLanguages),
    events: { clear: null },
    keep: true,
    onlyAccepted: true,
  },

  GET_FORM_CONFIGURATION: {
    slice: 'FormComponentReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getFormConfiguration',
    credential: 'build',
    send: page,
  },
  POST_FORM_CONFIGURATION: {
    slice: 'FormComponentReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postFormConfiguration',
    credential: 'user',
    // PUT replaces an existing schedule. Everything else is new.
    send: ({ payload, method }: { payload: Data; method: string }) =>
      isEmpty(payload.scheduleId) ? post(method, payload) : put(method, payload),
    changes: true,
  },
  GET_SCHEDULED_TRANSACTION: {
    slice: 'FormComponentReducer',
    into: ['ScheduledConfigurationData', 'isScheduledConfiguring', 'ScheduledConfigurationError'],
    creator: 'getScheduledTransactionByID',
    credential: 'build',
    send: ({ payload }: { payload: string }) => get(ApiEndpoints.scheduleTransaction + segment(payload)),
  },
  MARK_FAVOURITE_TRANSACTION: {
    slice: 'FormComponentReducer',
    into: ['markFavouriteData', 'isMarkFavourite'],
    creator: 'markFavouriteTransaction',
    credential: 'user',
    send: ({ payload, method }: Submit) => put(method, payload),
    changes: true,
  },
  GET_WIDGETS_DETAIL: {
    slice: 'FormComponentReducer',
    into: ['widgetsDetailData', 'isWidgetDetail', 'widgetsDetailError'],
    creator: 'getWidgetsDetail',
    credential: 'user',
    send: ({ payload }: { payload: { url: string } }) => get(payload.url),
  },

  GET_SIGNUP_CONFIGURATION: {
    slice: 'SignUpConfigurationReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getSignUpConfiguration',
    credential: 'build',
    send: page,
  },
  POST_SIGNUP_CONFIGURATION: {
    slice: 'SignUpConfigurationReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postSignUpConfiguration',
    credential: 'user',
    send: appSubmit,
    changes: true,
  },
  /** @public */
  POST_TERMS_AND_CONDITION: {
    slice: 'SignUpConfigurationReducer',
    into: ['termsAndConditionData', 'isLoading', 'termsAndConditionError'],
    creator: 'postTermsAndCondition',
    credential: 'none',
    // Asks no server: the app itself answers that an e-mail is on its way.
    send: () => ({ answer: REGISTERED }),
    events: { clear: ['CLEAR_POST_TERMS_AND_CONDITION', 'clearTermsAndCondition'] },
  },
  GET_LOGIN_CONFIGURATION: {
    slice: 'LoginConfigurationReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getLoginConfiguration',
    credential: 'build',
    send: page,
  },
  POST_LOGIN_CONFIGURATION: {
    slice: 'LoginConfigurationReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postLoginConfiguration',
    credential: 'login',
    send: appSubmit,
    changes: false,
    alone: true,
  },
  GET_USER_ACCOUNT: {
    slice: 'LoginConfigurationReducer',
    into: ['getUserAccountData', 'isUserAccountDataConfiguring', 'getUserAccountError'],
    creator: 'getUserAccount',
    credential: 'user',
    send: ({ payload }: { payload: { userIdentifier: string } }) => post(ApiEndpoints.getUserAccount, payload),
    events: { success: ['GET_USER_ACCOUNT_SUCCESS', 'getUserAccountSuccess'] },
    onlyAccepted: true,
    changes: false,
  },
  GET_FORGOTPASSWORD_CONFIGURATION: {
    slice: 'ForgotPasswordConfigurationReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getForgotPasswordConfiguration',
    credential: 'build',
    send: page,
  },
  POST_FORGOTPASSWORD_CONFIGURATION: {
    slice: 'ForgotPasswordConfigurationReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postForgotPasswordConfiguration',
    credential: 'none',
    send: appSubmit,
    changes: true,
  },
  GET_ACTIVATION_CONFIGURATION: {
    slice: 'ActivateConfigurationReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getActivationConfiguration',
    credential: 'build',
    send: page,
  },
  POST_ACTIVATION_CONFIGURATION: {
    slice: 'ActivateConfigurationReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postActivationConfiguration',
    credential: 'user',
    send: submit,
    changes: true,
  },
  GET_DEVICE_ACTIVATION_CONFIGURATION: {
    slice: 'ActivateConfigurationReducer',
    into: ['deviceConfigurationData', 'isDeviceConfiguring', 'deviceConfigurationError'],
    creator: 'getDeviceActivationConfiguration',
    credential: 'user',
    send: page,
  },
  POST_DEVICE_ACTIVATION_CONFIGURATION: {
    slice: 'ActivateConfigurationReducer',
    into: ['postDeviceConfigurationData', 'isPostDeviceConfiguring', 'postDeviceConfigurationError'],
    creator: 'postDeviceActivationConfiguration',
    credential: 'user',
    send: submit,
    events: { clear: ['CLEAR_DEVICE_ACTIVATION_CONFIGURATION', 'clearDeviceActivationConfiguration'] },
    changes: true,
  },

  GET_CHANGETRANSACTIONPIN_CONFIGURATION: {
    slice: 'ChangeTransactionPINReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getChangeTranasactionPINConfiguration',
    credential: 'build',
    send: page,
  },
  POST_CHANGETRANSACTIONPIN_CONFIGURATION: {
    slice: 'ChangeTransactionPINReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postChangeTranasactionPINConfiguration',
    credential: 'user',
    send: ({ payload, method }: Submit) => put(method, payload),
    changes: true,
  },
  GET_RESETSECURITYQUESTION_CONFIGURATION: {
    slice: 'ResetSecurityQuestionReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getResetSecurityQuestionConfiguration',
    credential: 'build',
    send: page,
  },
  POST_RESETSECURITYQUESTION_CONFIGURATION: {
    slice: 'ResetSecurityQuestionReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postResetSecurityQuestionConfiguration',
    credential: 'user',
    send: ({ payload, method, methodType }: Submit & { methodType?: string }) =>
      methodType === 'put' ? put(method, payload) : post(method, payload),
    changes: true,
  },
  GET_SECURITY_QUESTION: {
    slice: 'ResetSecurityQuestionReducer',
    into: ['securityQuestionData', 'securityQuestionLoading', 'securityQuestionError'],
    creator: 'getSecurityQuestion',
    credential: 'user',
    send: ({ payload, method }: { payload: string; method: string }) => get(`${method}/${segment(payload)}`),
  },
  GET_RESET_TRANSACTION_PIN_CONFIGURATION: {
    slice: 'ResetTransactionPinConfigurationReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getResetTransactionPinConfiguration',
    credential: 'build',
    send: page,
  },
  POST_RESET_TRANSACTION_PIN_CONFIGURATION: {
    slice: 'ResetTransactionPinConfigurationReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postResetTransactionPinConfiguration',
    credential: 'user',
    send: ({ payload, method }: Submit) =>
      method === 'users/resetTransactionPIN' ? put(method, payload) : post(method, payload),
    events: {
      success: ['POST_RESET_TRANSACTION_PIN_CONFIGURATION_SUCCESS', 'posResetTransactionPinConfigurationSuccess'],
    },
    changes: true,
  },
  GET_CHANGELOGINPASSWORD_CONFIGURATION: {
    slice: 'ChangeLoginPasswordReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getChangeLoginPasswordConfiguration',
    credential: 'build',
    send: page,
  },
  POST_CHANGELOGINPASSWORD_CONFIGURATION: {
    slice: 'ChangeLoginPasswordReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postChangeLoginPasswordConfiguration',
    credential: 'user',
    send: submit,
    changes: true,
  },
  GET_FORGOTPIN_CONFIGURATION: {
    slice: 'ForgotPinConfigurationReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getForgotPinConfiguration',
    credential: 'build',
    send: page,
  },
  POST_FORGOTPIN_CONFIGURATION: {
    slice: 'ForgotPinConfigurationReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postForgotPinConfiguration',
    credential: 'user',
    send: appSubmit,
    changes: true,
  },
  GET_CUSTOMERKYC_CONFIGURATION: {
    slice: 'CustomerUpdateKYCReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getCustomerKYCConfiguration',
    credential: 'build',
    send: page,
  },
  POST_CUSTOMERKYC_CONFIGURATION: {
    slice: 'CustomerUpdateKYCReducer',
    into: ['postConfigurationData', 'isPostConfiguring', 'postConfigurationError'],
    creator: 'postCustomerKYCConfiguration',
    credential: 'user',
    send: submit,
    changes: true,
  },

  GET_WALLETS: {
    slice: 'walletsReducer',
    into: ['walletsData', 'isFetchingWallets', 'walletsError'],
    creator: 'getWallets',
    credential: configuredCredential,
    send: (fields: Configured & { isOtherUser?: boolean }) =>
      configured(fields) ?? post(ApiEndpoints.getBalance, fields.payload),
    onlyAccepted: true,
    other: {
      when: 'isOtherUser',
      into: ['otherUserWalletData', 'isFetchingWallets', 'otherWalletError'],
      events: {
        success: ['GET_OTHER_USER_WALLETS_SUCCESS', 'getOtherUserWalletsSuccess'],
        failure: ['GET_OTHER_USER_WALLETS_FAILURE', 'getOtherUserWalletsFailure'],
        clear: ['CLEAR_OTHER_USER_WALLETS', 'clearOtherUserWallets'],
      },
    },
    changes: false,
  },
  GET_SIDEMENU_WALLET: {
    slice: 'walletsReducer',
    into: ['sideMenuWalletsData', 'isFetchingSideMenuWallets', 'sideMenuWalletswalletsError'],
    creator: 'getSideMenuWallets',
    credential: 'user',
    send: submit,
    events: { clear: null },
    changes: false,
  },
  GET_TAVCARD_WALLETS: {
    slice: 'walletsReducer',
    into: ['tavcardWalletsData', 'isFetchingtavcardWallets', 'tavcardwalletsError'],
    creator: 'getTavcardWallets',
    credential: configuredCredential,
    send: cardCall,
    events: { clear: null },
    changes: false,
  },
  GET_PERMISSION_MANAGER_CONFIGURATION: {
    slice: 'PermissionManagerReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getPermissionManagerConfiguration',
    credential: 'build',
    send: page,
  },

  GET_REPORT_CONFIGURATION_NEW: {
    slice: 'reportNewReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getReportConfigurationNew',
    credential: 'build',
    send: report,
    events: { clear: ['CLEAR_CONFIGURATION_NEW', 'clearReportConfigurationNew'] },
  },
  GET_API_RESPONSE_NEW: {
    slice: 'reportNewReducer',
    into: ['responseData', 'isLoadingResponse', 'responseError'],
    creator: 'getReportResponseNew',
    credential: 'user',
    // Here, the method only counts in lower case.
    send: ({
      payload,
      method,
    }: {
      payload: { request?: Data; url?: string; methodType?: string }
      method?: string
    }) => {
      if (payload.methodType === 'get' && !isEmpty(payload.url)) return get(payload.url)
      return post(pathOr(payload.url, pathOr(method, ApiEndpoints.viewTransactionHistory)), payload.request ?? {})
    },
    changes: false,
  },
  GET_TRANSACTION_DETAILS: {
    slice: 'reportNewReducer',
    into: ['transactionDetailsData', 'isLoadingTransactionDetails', 'transactionDetailsError'],
    creator: 'getTransactionDetails',
    credential: 'user',
    send: transaction,
    changes: false,
  },
  DELETE_REPORT_ITEM: {
    slice: 'reportNewReducer',
    into: ['deleteReportItemData', 'isDeleteReportItemLoading', 'deleteReportItemError'],
    creator: 'deleteReportItem',
    credential: 'user',
    send: ({ payload }: { payload: { url: string; beneficiaryId: string } }) =>
      removal(payload.url, payload.beneficiaryId),
    changes: true,
  },
  GET_NOTIFICATION_LIST: {
    slice: 'reportNewReducer',
    into: ['notificationData', 'isNotificationLoading', 'notificationError'],
    creator: 'getNotificationList',
    credential: 'user',
    send: ({ payload, url }: { payload: Data; url: string }) => post(url, payload),
    changes: false,
  },
  GET_TRANSACTION_CONFIGURATION: {
    slice: 'reportNewReducer',
    into: ['transactionConfiguration', 'isTransactionConfigurationLoading', 'transactionConfigurationError'],
    creator: 'getTransactionConfiguration',
    credential: 'build',
    send: page,
    events: { clear: ['GET_TRANSACTION_CONFIGURATION_CLEAR', 'clearTransactionConfiguration'] },
  },

  GET_DASHBOARD_CONFIGURATION: {
    slice: 'DashBoardReducer',
    into: ['dashboardData', 'isDashboardConfiguring', 'dashboardConfiguringError'],
    creator: 'getDashboardConfiguration',
    credential: 'build',
    send: page,
  },
  GET_DASHBOARD_TRANSACTION_CONFIGURATION: {
    slice: 'DashBoardReducer',
    into: ['recentTransData', 'isRecentTransConfiguring', 'recentTransConfigurationError'],
    creator: 'getDashboardRecentTransConfiguration',
    credential: 'build',
    send: page,
    events: {
      success: ['DASHBOARD_TRANSACTION_CONFIGURATION_SUCCESS', 'dashboardRecentTransSuccess'],
      failure: ['DASHBOARD_TRANSACTION_CONFIGURATION_FAILURE', 'dashboardRecentTransFailure'],
    },
  },
  GET_DASHBOARD_ADS_CONFIGURATION: {
    slice: 'DashBoardReducer',
    into: ['adsData', 'isAdsConfiguring', 'adsConfigurationError'],
    creator: 'getDashboardAdsConfiguration',
    credential: 'build',
    send: ({ payload }: { payload: { userType: string } }) => get(withQuery(ApiEndpoints.getAllBanners, payload)),
    events: {
      success: ['DASHBOARD_ADS_CONFIGURATION_SUCCESS', 'dashboardAdsSuccess'],
      failure: ['DASHBOARD_ADS_CONFIGURATION_FAILURE', 'dashboardAdsFailure'],
    },
  },
  GET_RECENT_TRN_DATA: {
    slice: 'DashBoardReducer',
    into: ['dashboardRecentTrnData', 'isLoadingDashboardRecentTrn', 'dashboardRecentTrnError'],
    creator: 'getRecentTrnData',
    credential: 'user',
    send: ({ payload }: { payload: { request?: Data; method?: string } }) =>
      post(pathOr(payload.method, ApiEndpoints.viewTransactionHistory), payload.request ?? {}),
    changes: false,
  },
  GET_BALANCE_WIDGET_CONFIGURATION: {
    slice: 'DashBoardReducer',
    into: ['balanceData', 'isBalanceConfiguring', 'balanceConfiguringError'],
    creator: 'getBalanceConfiguration',
    credential: 'build',
    send: ({ payload }: { payload: { userType: string } }) => filtered('balancewidget', payload.userType),
  },
  /** @public */
  GET_DASHBOARD_TRANSACTION_DETAILS: {
    slice: 'DashBoardReducer',
    into: ['transactionDetailsData', 'isLoadingTransactionDetails', 'transactionDetailsError'],
    creator: 'getTransactionDetailsDashboard',
    credential: 'user',
    send: transaction,
    changes: false,
  },

  /** @public */
  GET_SCHEDULE_CONFIGURATION: {
    slice: 'ScheduleTransactionReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getScheduleConfiguration',
    credential: 'build',
    send: report,
  },
  /** @public */
  GET_API_SCHEDULE_RESPONSE: {
    slice: 'ScheduleTransactionReducer',
    into: ['responseData', 'isConfiguring', 'responseError'],
    creator: 'getScheduleResponse',
    credential: 'user',
    send: ({ payload }: { payload: { url: string } }) => get(payload.url),
  },
  /** @public */
  GET_DELETE_SCHEDULE_TRANSACTION: {
    slice: 'ScheduleTransactionReducer',
    into: ['deleteScheduleTrnData', 'isDeleteScheduleTrnLoading', 'deleteScheduleTrnError'],
    creator: 'getScheduleTransactionDelete',
    credential: 'user',
    send: ({ payload }: { payload: { url: string; scheduleId: string } }) => removal(payload.url, payload.scheduleId),
    changes: true,
  },
  /** @public */
  GET_FAVOURITE_CONFIGURATION: {
    slice: 'FavouriteTransactionReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getFavouriteConfiguration',
    credential: 'build',
    send: report,
  },
  /** @public */
  GET_API_FAVOURITE_RESPONSE: {
    slice: 'FavouriteTransactionReducer',
    into: ['responseData', 'isConfiguring', 'responseError'],
    creator: 'getFavouriteResponse',
    credential: 'user',
    send: ({ payload }: { payload: { url: string } }) => get(payload.url),
  },
  /** @public */
  GET_FAVOURITE_TRANSACTION_DETAILS: {
    slice: 'FavouriteTransactionReducer',
    into: ['transactionDetailsData', 'isLoadingTransactionDetails', 'transactionDetailsError'],
    creator: 'getFavouriteTransactionDetails',
    credential: 'user',
    send: transaction,
    changes: false,
  },
  GET_QRCODE_CONFIGURATION: {
    slice: 'MyQRCodeConfigurationReducer',
    into: ['configurationData', 'isConfiguring', 'configurationError'],
    creator: 'getQRCodeConfiguration',
    credential: 'build',
    // Demonstration builds send the page's id, all others the user type.
    send: ({ payload }: { payload: string | { userType: string } }) =>
      typeof payload === 'string' ? page({ payload }) : filtered('my_qr_code', payload.userType),
  },
  // This request is never sent: the page is built into the app, and `src/network/mocks.ts` answers.
  GET_SPENDING_CONFIGURATION: {
    slice: 'spendingReducer',
    into: ['spendingConfData', 'isFetchingSpendingConf'],
    creator: 'getSpendingConfiguration',
    credential: 'build',
    send: () => get(`${ApiEndpoints.layoutDetails}SPENDING`),
  },
  GET_SPENDING_DATA: {
    slice: 'spendingReducer',
    into: ['spendingData', 'isFetchingSpendingData'],
    creator: 'getSpendingData',
    credential: 'user',
    send: submit,
    changes: false,
  },
  GET_TAVCARD_DASHBOARD_CONFIGURATION: {
    slice: 'TavcardDashboardReducer',
    into: ['tavcardDashboardData', 'istavcardDashboardConfiguring', 'tavcardDashboardConfiguringError'],
    creator: 'getTavcardConfiguration',
    credential: 'build',
    send: page,
  },
  GET_TAVCARD_DASHBOARD_RESPONSE: {
    slice: 'TavcardDashboardReducer',
    into: ['tavcardDashboardResponse', 'isLoadingTavcardDashboardResponse', 'tavcardDashboardResponseError'],
    creator: 'getTavcardResponse',
    credential: configuredCredential,
    send: cardCall,
    changes: false,
  },
  GET_NEARBY_BUSINESS: {
    slice: 'NearByBusinessReducer',
    into: ['nearByBusinessData', 'isLoading', 'nearByBusinessError'],
    creator: 'getNearByBusiness',
    credential: 'user',
    send: ({ payload }: { payload: Data }) => post(ApiEndpoints.agentLocator, payload),
    changes: false,
  },
  GET_RED_PACKETS: {
    slice: 'RedPacketReducer',
    into: ['packets', 'isLoadingPackets', 'packetsError'],
    creator: 'getRedPackets',
    credential: 'user',
    send: ({ payload }: { payload: Named }) => post(ApiEndpoints.redpackethistrory, payload),
    changes: false,
  },
  GET_RED_PACKET: {
    slice: 'RedPacketReducer',
    into: ['packet', 'isLoadingPacket', 'packetError'],
    creator: 'getRedPacket',
    credential: 'user',
    send: ({ payload }: { payload: Named & { batchUniqueId: Id } }) => post(ApiEndpoints.getpacketinfo, payload),
    changes: false,
  },
  GET_RED_PACKET_CLAIMS: {
    slice: 'RedPacketReducer',
    into: ['claims', 'isLoadingClaims', 'claimsError'],
    creator: 'getRedPacketClaims',
    credential: 'user',
    send: ({ payload }: { payload: Named & { ReferenceTransactionId: Id } }) =>
      post(ApiEndpoints.redpacketleaderboardhistrory, payload),
    changes: false,
  },
  CLAIM_RED_PACKET: {
    slice: 'RedPacketReducer',
    into: ['claimed', 'isClaiming', 'claimError'],
    creator: 'claimRedPacket',
    credential: 'user',
    send: ({ payload }: { payload: Named & Data }) => post(ApiEndpoints.redpacketredeem, payload),
    changes: true,
  },
} as const satisfies Record<string, RequestRow>

export type Requests = typeof requests
export type RequestType = keyof Requests
/** Requests that only read. A screen may repeat them at any time. */
export type ReadType = { [T in RequestType]: Requests[T] extends { changes: true } ? never : T }[RequestType]

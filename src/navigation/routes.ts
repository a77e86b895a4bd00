import type { PickedFile } from '@/core/files/pickedFile'
import { UserAvatarType } from '@/core/constants'
import type { AvatarPlace } from '@/core/constants'
import { readItems } from '@/forms/options/choiceOptions'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { readReceiptLines } from '@/forms/options/receiptOptions'
import { readPaymentStatus } from '@/core/money/statuses'
import type { PaymentStatus } from '@/core/money/statuses'
import { readPacket, readPacketEntries } from '@/core/records/redPacket'
import { readServiceCategories, readServiceItems } from '@/core/records/services'
import { isRecord } from '@/core/values/objects'
import {
  readAny,
  readData,
  readFlag,
  readId,
  readLocalizedText,
  readNumber,
  readRecord,
  readText,
  readTrue,
  readType,
} from '@/core/values/readers'
import type { Read, Reader, Shape } from '@/core/values/readers'

/** Every route that the bank, a push message or the app itself may name. */
export type RouteName =
  | 'SplashScreen'
  | 'DashboardScreen'
  | 'AppIntroScreen'
  | 'LoginScreen'
  | 'SearchScreen'
  | 'ActivateScreen'
  | 'SuccessFailureScreen'
  | 'DeviceActivateScreen'
  | 'MyQRCodeScreen'
  | 'ProfileDetailScreen'
  | 'ProfileScreenV2'
  | 'BankAccountDetailScreen'
  | 'ScheduleTransactionScreen'
  | 'SendMoney'
  | 'LoadMoney'
  | 'TransactionDetailViewScreen'
  | 'FavouriteTransactionScreen'
  | 'NearbyBusinnessMapScreen'
  | 'RedPacketScreen'
  | 'RedPacketHistoryScreen'
  | 'RedPacketDetailsScreen'
  | 'RedPacketInfoScreen'
  | 'RedPacketClaimScreen'
  | 'HelpDeskScreen'
  | 'SVGViewer'
  | 'SplashScreenV2'
  | 'IntroductionScreen'
  | 'IntroBannerScreen'
  | 'FullScreenCamera'
  | 'AllServicesScreen'
  | 'ServiceListScreen'
  | 'ServiceListScreenV2'
  | 'ForgotPINScreen'
  | 'FormScreenV2'
  | 'TransactionPINPolicyScreen'
  | 'TermsAndConditionScreen'
  | 'PrivacyPolicyScreen'
  | 'PasswordPolicyScreen'
  | 'SignUpScreen'
  | 'SignUpScreenV2'
  | 'SignUpScreenV3'
  | 'FormScreenNew'
  | 'FormScreenNewMMQR'
  | 'PreCheckFormScreen'
  | 'FAQsScreen'
  | 'LanguageScreen'
  | 'Scanner'
  | 'PreLanguageScreen'
  | 'PassbookScreen'
  | 'TransactionDetailScreen'
  | 'ForgotPasswordScreen'
  | 'PermissionManagerScreen'
  | 'NotificationScreen'
  | 'ResetSecurityQuestionScreen'
  | 'SupportScreen'
  | 'ChangeTransactionPINScreen'
  | 'ResetTransactionPinScreen'
  | 'CustomThemeScreen'
  | 'BankAccountListScreen'
  | 'ChangeLoginPasswordScreen'
  | 'OnBoardScreen'
  | 'UserOnBoardScreen'
  | 'ChangePINScreen'
  | 'CustomerUpdateKYCScreen'
  | 'ResetMPINScreen'
  | 'SpendingScreen'
  | 'WebviewScreen'
  | 'TavcardDashboardScreen'
  | 'PairTavcardScreen'
  | 'ManageUserScreen'
  | 'ServiceScreenV2'
  | 'MultipleSelection'
  /** Every component on one page, for those who build the app. */
  | 'KitScreen'

/** Parameters as a configured route, a link or a push message brings them. */
export type LooseParams = Readonly<Record<string, unknown>>

/** What says nothing that is known, such as a blank, is no success. */
const readStatus: Reader<PaymentStatus> = (value) =>
  value === undefined ? undefined : (readPaymentStatus(value) ?? 'pending')
/** "3" and 3 name the same place. */
const readAvatarType: Reader<AvatarPlace> = (value) =>
  Object.values(UserAvatarType).find((place) => String(place) === readText(value))
const readBoolean: Reader<boolean> = (value) => (typeof value === 'boolean' ? value : undefined)
const readFunction: Reader<() => void> = (value) => (typeof value === 'function' ? (value as () => void) : undefined)

/** Codes that are joined by commas, or stand in a list. */
const readCodes: Reader<string> = (value) => readText(Array.isArray(value) ? value.join(',') : value)

/** What a screen takes, and which of it a push message may set: only what the user sees, never what a request is made of. */
const takes = <Members extends Shape>(members: Members, byMessage: readonly (keyof Members & string)[] = []) => ({
  read: readRecord(members),
  byMessage: byMessage as readonly string[],
})

/** No message opens such a screen: whoever reads what it says must be able to trust that the app says it. */
const byAppAlone = <Members extends Shape>(members: Members) => ({ read: readRecord(members), byMessage: undefined })

/** What follows a page that says how something has ended. */
const afterResult = {
  /** Where it leads; home, unless given. */
  redirectScreen: readText,
  /** The screen that opened the one before it. Some get the user back. */
  fromScreen: readText,
  /** Has that screen load its data anew. */
  onRefresh: readFunction,
  /** Without another way on, ends the login. */
  isLogout: readFlag,
}
export type AfterResult = Read<typeof afterResult>

/** For screens that have a page of their own. */
const otherPage = takes({ page_id: readText })
/** Where a message may name it, too, because the user only reads there. */
const textPage = takes({ page_id: readText }, ['page_id'])
/** Where the first run leads to. */
const firstRun = takes({ screenName: readText, screenParams: readData })

/** What is searched or listed: the bank's whole catalogue, unless given. */
const catalogue = { serviceCategoriesData: readServiceCategories, title: readAny }

/** A service from its form to its receipt. */
const payment = takes(
  {
    page_id: readText,
    /** For whom the payment is made; the logged-in user, unless given. */
    userIdentifier: readText,
    /** Where it was opened, which decides the way back. */
    fromScreen: readText,
    /** How the page names the user. */
    userAvatarType: readAvatarType,
    /** One of `BankTypes`, and the name of the bank that it is about. */
    bankType: readNumber,
    extraParam: readText,
    /** Values by the names of the fields. */
    response: readData,
    /** The same, but only for fields that the user sees and can change. */
    suggested: readData,
    /** What the paths of fields and title are read in. */
    responseBindFromObject: readData,
    /** `data` is the beginning of every request. */
    request: readData,
    /** Lines of an earlier payment. */
    details: readData,
    /** Another screen has scanned a code, which this one reads, unless `kvrMMQRData` says what stands in it. */
    isFromMMQR: readFlag,
    qrCodeStringFromMMQR: readText,
    kvrMMQRData: readData,
    showEditButton: readTrue,
    showDeleteButton: readTrue,
    /** Going back closes the screens from which this one was chosen, too. */
    isBackToTop: readFlag,
    backCount: readNumber,
    /** The pages to edit and to delete a saved record. */
    bankObject: readData,
    /** Has the opening screen load its list anew. */
    onRefresh: readFunction,
  },
  ['page_id', 'suggested'],
)

/** What the screens can be opened with. All of it comes from outside, so each parameter has a reader. */
const params = {
  AllServicesScreen: takes(catalogue),
  /** The account, under either name. */
  BankAccountDetailScreen: takes({ response: readData, responseBindFromObject: readData }),
  /** `type` is a name in `BankTypes`; the values of `responseBindFromObject` go along with the chosen account. */
  BankAccountListScreen: takes(
    {
      page_id: readText,
      type: readText,
      extraParam: readText,
      responseBindFromObject: readData,
      page_title: readText,
    },
    ['page_id'],
  ),
  ChangeLoginPasswordScreen: otherPage,
  ChangePINScreen: otherPage,
  ChangeTransactionPINScreen: otherPage,
  ForgotPasswordScreen: otherPage,
  ForgotPINScreen: otherPage,
  CustomerUpdateKYCScreen: otherPage,
  ResetMPINScreen: otherPage,
  ResetTransactionPinScreen: otherPage,
  FormScreenNew: payment,
  FormScreenNewMMQR: payment,
  /** `page_id` is the address of a chat. */
  HelpDeskScreen: takes({ page_id: readText, title: readText }),
  /** A record that the bank keeps for the user: looked at, added or changed. */
  FormScreenV2: takes(
    {
      page_id: readText,
      fromScreen: readText,
      /** One of `BankTypes`; a meter, unless given. */
      bankType: readNumber,
      /** The name of the bank that it is about. */
      extraParam: readText,
      /** Values by the names of the fields. */
      response: readData,
      /** What the paths of the fields are read in. */
      responseBindFromObject: readData,
      /** Lines of the payment that is to be repeated. */
      details: readReceiptLines,
      isViewComponent: readTrue,
      isEditComponent: readTrue,
      isViewPassbook: readTrue,
      /** The record can be deleted, too. */
      bankEdit: readTrue,
      showEditButton: readTrue,
      /** Only `false` says something. */
      hideEditButton: readBoolean,
      /** Has the schedule of this id loaded. */
      scheduleId: readId,
      /** The schedule itself. */
      ScheduledData: readData,
    },
    ['page_id', 'isViewPassbook', 'bankEdit'],
  ),
  FullScreenCamera: takes({
    /** Takes a selfie; without it, a document. */
    cameraTypeIsFront: readFlag,
    /** What to do, in place of the camera's own words. */
    cameraNote: readText,
    /** For documents only, unless given. */
    isGalleryPickAvailable: readFlag,
    /** Of the file, in bytes; that of the build, unless given. */
    size: readNumber,
  }),
  IntroBannerScreen: firstRun,
  IntroductionScreen: firstRun,
  KitScreen: takes({ page_id: readText }, ['page_id']),
  /** Like the start, it ends the login. */
  LoginScreen: byAppAlone({ page_id: readText }),
  /** What the bank keeps of a person: the logged-in user, unless another is named. */
  ProfileDetailScreen: takes({
    userIdentifier: readText,
    /** Names the user, too, and comes first. */
    forward_request: readRecord({ mobile: readText }),
    /** The one for whom the bank describes a profile. */
    userEntityId: readText,
    /** Somebody whom the logged-in user looks after. */
    isManageUser: readFlag,
    /** The page that lists what the user has paid. */
    transactionPageId: readText,
    /** With "1" the form for full KYC opens in this place, if the account has the status `allowFor`. */
    selfKYC: readText,
    allowFor: readText,
    /** That of the form. */
    title: readText,
  }),
  ProfileScreenV2: otherPage,
  /** A form of all that the bank keeps of a person. */
  OnBoardScreen: takes({
    /** The codes of `UseForOnBoard` that say what the form is for. */
    type: readCodes,
    /** Whose form it is; with the next two, it fills in and sends these instead. */
    mobile: readText,
    UserAccountIdentifier: readText,
    userIdentifier: readText,
    /** For whom the bank describes the form, and where. */
    operatingEntityID: readText,
    page_id: readText,
    fetch_url: readText,
    kycid: readText,
    /** The description, if it is known already. */
    profileConfigData: readData,
    /** In place of the steps' own titles. */
    title: readText,
    /** What the bank knows of the person. */
    userDetails: readData,
    /** What has led here: values by name, and what was sent. */
    responseBindFromObject: readData,
    requestObj: readData,
    /** Key of the route where another one begins; this one, unless given. */
    firstForm: readText,
  }),
  /** Entries of a list, those of them that are ticked at first, and whether that can only be looked at. */
  MultipleSelection: takes({ title: readText, data: readItems, selectedList: readItems, disabled: readTrue }),
  /** The first field of `page_id` lists whom one can look for. */
  NearbyBusinnessMapScreen: takes({ page_id: readText, title: readText }, ['page_id']),
  PasswordPolicyScreen: textPage,
  PrivacyPolicyScreen: textPage,
  SupportScreen: textPage,
  TavcardDashboardScreen: otherPage,
  TermsAndConditionScreen: textPage,
  TransactionPINPolicyScreen: textPage,
  /** The list of records that `page_id` describes. */
  PassbookScreen: takes(
    {
      page_id: readText,
      /** In place of the page's own title. */
      title: readText,
      /** One of `ReportComponentType`; the passbook, unless given. A blank one is a plain list. Some pages have their own. */
      componentType: readType,
      /** The list's first request. It also says whose list it is, and what is chosen in the filter. */
      request: readRecord({ request: readRecord({ data: readData }), url: readText, methodType: readText }),
      /** "SpendingScreen" is gone back to; from everywhere else the way back leads home. */
      fromScreen: readText,
    },
    ['page_id', 'componentType'],
  ),
  /** As a red packet's link has them, each still encoded: wishes, name and number of the sender, id of the packet. */
  RedPacketClaimScreen: takes({ w: readText, n: readText, p: readText, b: readText }),
  RedPacketDetailsScreen: takes({
    batchId: readId,
    /** The user has just claimed a share. Home lies behind that. */
    isClaimed: readTrue,
    /** What they won, unless the bank has yet to say so. */
    userClaimedAmount: readText,
  }),
  RedPacketHistoryScreen: takes({ data: readPacketEntries }),
  /** As the service that creates a packet hands on its answer. */
  RedPacketInfoScreen: byAppAlone({
    savedData: readRecord({ apiResponse: readRecord({ data: readPacket }) }),
  }),
  /** A service of several steps. */
  ServiceScreenV2: takes(
    {
      page_id: readText,
      /** Number of the first step, from 1. */
      step: readText,
      /** In place of the steps' own titles. */
      custom_title: readText,
      /** For whom the service works; the logged-in user, unless given. */
      userIdentifier: readText,
      userAvatarType: readAvatarType,
      /** What the opening screen hands on: fields and rules read it by paths. */
      savedData: readData,
      /** After "OnBoardScreen", Back leads home. */
      previousRoute: readText,
      /** Opened from the menu at the bottom of home, where Back leads to home. */
      selectedBottomMenuIndex: readText,
      /** What a message says of a payment that somebody asks for. It also names the page. */
      notificationData: readData,
    },
    ['notificationData'],
  ),
  SignUpScreen: otherPage,
  /** Registers somebody, step by step, or confirms it by a code. */
  SignUpScreenV2: takes({
    page_id: readText,
    /** The app logs in for itself, unless another text than "true" is given. */
    client_credentials: readText,
    /** Somebody at the bank has still to approve. */
    makerCheckerEnable: readFlag,
    /** What is registered. With it, the end offers to register another one. */
    buttonLabel: readLocalizedText,
    /** What the paths of fields are read in. It is handed on. */
    responseBindFromObject: readData,
    /** Key of the route where another one begins: the road's first form. */
    firstForm: readText,
  }),
  SignUpScreenV3: otherPage,
  SplashScreen: byAppAlone({}),
  SplashScreenV2: takes(
    {
      /** Route texts. Without one, the button isn't there. */
      buttons: readRecord({ splash_login_route_name: readText, splash_create_account_route_name: readText }),
    },
    ['buttons'],
  ),
  Scanner: takes({ qrData: readText }, ['qrData']),
  ScheduleTransactionScreen: textPage,
  SearchScreen: takes(catalogue),
  /** The services below one entry of a menu. */
  ServiceListScreen: takes({
    dataList: readServiceItems,
    title: readText,
    subTitle: readText,
    /** "true" shows the balance above them. */
    showBalanceWidget: readText,
  }),
  /** Users in somebody's care, or agents near by. */
  ManageUserScreen: takes({
    page_id: readText,
    /** "NEARBYAGENT" lists agents by their distance. */
    componentType: readText,
    /** Values by the names of the filter's fields. */
    filter: readData,
  }),
  PermissionManagerScreen: otherPage,
  /** Asks the bank something ahead of a payment. */
  PreCheckFormScreen: takes({
    page_id: readText,
    /** Going back closes the screens from which this one was chosen, too. */
    isBackToTop: readFlag,
    backCount: readNumber,
    /** The beginning of the request. */
    request: readData,
  }),
  /** One level of the bank's vouchers, or of what it sells for television. */
  ServiceListScreenV2: takes({
    /** "TV_SUBSCRIPTION", or anything else for vouchers. */
    externalId: readText,
    /** From 0; the first, unless given. */
    stepIndex: readNumber,
    title: readText,
    /** The path of the categories. */
    page_id: readText,
    /** The record that led here, and the one above it. */
    parentId: readId,
    productId: readId,
    categoryName: readText,
    parentCategoryName: readText,
    isPackage: readTrue,
    grayIcon: readText,
    whiteIcon: readText,
    logoIcon: readText,
    serviceId: readId,
  }),
  SuccessFailureScreen: byAppAlone({
    /** A word or a number of `Receipt.Status`; a success, unless given. */
    status: readStatus,
    /** Unless given, the status and the name of the service say it. */
    message: readText,
    serviceName: readText,
    image: readText,
    ...afterResult,
  }),
  TransactionDetailScreen: {
    /** All parameters can be shown on the page. */
    read: (given: unknown): LooseParams & { readonly page_id?: string } =>
      isRecord(given) ? { ...given, page_id: readText(given.page_id) } : {},
    byMessage: ['page_id'],
  },
  TransactionDetailViewScreen: takes(
    {
      /** The lines of one transaction, or one record. */
      response: readAny,
      /** Whose transaction it is; the user's own, unless given. */
      userIdentifier: readText,
      page_id: readText,
      /** That of the list. */
      componentType: readText,
      /** One of `Receipt.Type`. */
      type: readNumber,
    },
    ['page_id'],
  ),
  UserOnBoardScreen: otherPage,
  /** `page_id` is the address of a site that has a page in each language. */
  WebviewScreen: takes({ page_id: readText, title: readText }),
} satisfies Partial<Record<RouteName, Readonly<{ read: Reader<object>; byMessage: readonly string[] | undefined }>>>

/** Whose parameters are named. Other screens get none. */
export type ReadRoute = keyof typeof params
type ParamsOf<Name extends ReadRoute> = NonNullable<ReturnType<(typeof params)[Name]['read']>>
/** What a screen that is asked tells, by `useReply`. */
export type RouteResults = { FullScreenCamera: PickedFile; MultipleSelection: readonly ChoiceItem[] }

export type RouteParams = { [Name in RouteName]: Name extends ReadRoute ? ParamsOf<Name> : LooseParams }

export const readParams = <Name extends ReadRoute>(screen: Name, given: unknown) =>
  (params[screen].read(given) ?? {}) as RouteParams[Name]

/**
 * What a push message may set of a screen's parameters; nothing, if none may open it. Values for fields are no more than
 * a suggestion.
 */
export function paramsByMessage(
  screen: string,
  { response: suggested, ...given }: LooseParams,
): LooseParams | undefined {
  const byMessage = Object.hasOwn(params, screen) ? params[screen as ReadRoute].byMessage : []
  return (
    byMessage &&
    Object.fromEntries(Object.entries({ ...given, suggested }).filter(([name]) => byMessage.includes(name)))
  )
}

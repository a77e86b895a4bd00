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
import { isObjectEmpty, isRecord } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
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
import type { Id, Read, Reader, Shape } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'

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
  /** Every component on one page, for developers. */
  | 'KitScreen'

/** Unchecked parameters from a configured route, a link or a push message. */
export type LooseParams = Readonly<Record<string, unknown>>

/** An unknown value, such as a blank, counts as pending, not as a success. */
const readStatus: Reader<PaymentStatus> = (value) =>
  value === undefined ? undefined : (readPaymentStatus(value) ?? 'pending')
/** "3" and 3 are the same type. */
const readAvatarType: Reader<AvatarPlace> = (value) =>
  Object.values(UserAvatarType).find((place) => String(place) === readText(value))
const readBoolean: Reader<boolean> = (value) => (typeof value === 'boolean' ? value : undefined)
const readFunction: Reader<() => void> = (value) => (typeof value === 'function' ? (value as () => void) : undefined)

/** Codes in a list, or in a text with commas. */
const readCodes: Reader<string> = (value) => readText(Array.isArray(value) ? value.join(',') : value)

/** The id of a record, from a message. Nobody can write a sentence with it that would look like the bank's. */
const readSafeId: Reader<Id> = (value) => (/^[a-z\d-]{1,40}$/i.test(readText(value) ?? '') ? readId(value) : undefined)

/**
 * The ids in a message, for the request of a screen that only shows something. The user can't be another one: a stranger's
 * payments would look like the user's own.
 */
const readSafeIds: Reader<LooseParams> = (value) =>
  isRecord(value)
    ? Object.fromEntries(
        Object.entries(value)
          .map(([name, member]) => [name, readSafeId(member) ?? readSafeIds(member)] as const)
          .filter(([name, member]) => name !== 'userIdentifier' && member !== undefined),
      )
    : undefined

/** The same, for a list. Its first request can have another address, which no message may set. */
const readListRequest: Reader<LooseParams> = (value) => {
  const data = readSafeIds(getValueUsingKey('request.data', value))
  return data && { request: { data } }
}

/**
 * A screen's parameters, and the readers of those that a push message may set: by default, only the page. Anybody may have
 * written the message, so no text that would look like the app's or the bank's own passes, and no value of a payment.
 */
const takes = <Members extends Shape>(members: Members, byMessage: Shape = { page_id: readText }) => ({
  read: readRecord(members),
  byMessage: readRecord(byMessage) as Reader<LooseParams>,
})

/**
 * Push messages can't open such a screen: the user must be able to trust its text, or it would be empty without data that
 * no message may set.
 */
const byAppAlone = <Members extends Shape>(members: Members) => ({ read: readRecord(members), byMessage: undefined })

/** A red packet's link, still encoded: the wishes, the name and number of the sender, and the packet's id. */
const packetLink = { w: readText, n: readText, p: readText, b: readText }

/** What happens after the page that shows the result of a service. */
const afterResult = {
  /** The next route; home by default. */
  redirectScreen: readText,
  /** The screen that opened the service. The user returns to some of these. */
  fromScreen: readText,
  /** Makes that screen load its data again. */
  onRefresh: readFunction,
  /** Ends the login, unless there is a next route. */
  isLogout: readFlag,
}
export type AfterResult = Read<typeof afterResult>

const onlyPage = takes({ page_id: readText })
/** The screen that follows the pages of the first run. */
const firstRun = takes({ screenName: readText, screenParams: readData })

/** The services to search or list; the bank's whole catalogue by default. */
const catalogue = { serviceCategoriesData: readServiceCategories, title: readAny }

/** A service from its form to its receipt. */
const anyPayment = takes(
  {
    page_id: readText,
    /** The user for whom the payment is made; the logged-in user by default. */
    userIdentifier: readText,
    /** The screen that opened this one. It decides where Back leads. */
    fromScreen: readText,
    /** How the page shows the user. */
    userAvatarType: readAvatarType,
    /** One of `BankTypes`, and the name of the bank. */
    bankType: readNumber,
    extraParam: readText,
    /** Values by the names of the fields. */
    response: readData,
    /** The same, but only for fields that the user sees and can change. */
    suggested: readData,
    /** The data for the paths of the fields and the title. */
    responseBindFromObject: readData,
    /** Each request begins with the values of `data`. */
    request: readData,
    /** Lines of an earlier payment. */
    details: readData,
    /** Another screen has scanned a QR code. This one decodes it, unless `kvrMMQRData` has its values already. */
    isFromMMQR: readFlag,
    qrCodeStringFromMMQR: readText,
    kvrMMQRData: readData,
    showEditButton: readTrue,
    showDeleteButton: readTrue,
    /** Back also closes the screens on which the user has chosen this one. */
    isBackToTop: readFlag,
    backCount: readNumber,
    /** The pages to edit and to delete a saved record. */
    bankObject: readData,
    /** Makes the opening screen load its list again. */
    onRefresh: readFunction,
  },
  // The values become suggestions.
  { page_id: readText, response: readData },
)

/** A payment that needs other data of a message, such as the number of a loan for its request, would be half empty. */
const payment = {
  ...anyPayment,
  byMessage(given: unknown) {
    const { request, responseBindFromObject, details } = readData(given) ?? {}
    const isWhole = [request, responseBindFromObject, details].every(isObjectEmpty)
    return isWhole ? anyPayment.byMessage(given) : undefined
  },
}

/** Shows, adds or changes a record that the bank keeps for the user. */
const anyRecord = takes(
  {
    page_id: readText,
    fromScreen: readText,
    /** One of `BankTypes`; a meter by default. */
    bankType: readNumber,
    /** The name of the bank. */
    extraParam: readText,
    /** Values by the names of the fields. */
    response: readData,
    /** The data for the paths of the fields. */
    responseBindFromObject: readData,
    /** Lines of the payment that the user wants to repeat. */
    details: readReceiptLines,
    isViewComponent: readTrue,
    isEditComponent: readTrue,
    isViewPassbook: readTrue,
    /** The record can be deleted, too. */
    bankEdit: readTrue,
    showEditButton: readTrue,
    /** `edit` has the page on which the record can be changed. */
    bankObject: readData,
    /** Only `false` has a meaning. */
    hideEditButton: readBoolean,
    /** The id of the schedule to load. */
    scheduleId: readId,
    /** The schedule itself. */
    ScheduledData: readData,
  },
  {
    page_id: readText,
    isViewComponent: readTrue,
    isViewPassbook: readTrue,
    bankEdit: readTrue,
  },
)

/** The bank shows a schedule to whoever knows its id, so that of a message could be a stranger's. */
const savedRecord = {
  ...anyRecord,
  byMessage: (given: unknown) => (isEmpty(readData(given)?.scheduleId) ? anyRecord.byMessage(given) : undefined),
}

/** The parameters of the screens. They may come from outside, so a reader checks each one. */
const params = {
  /** Leaving it ends the login. */
  ActivateScreen: byAppAlone({}),
  AllServicesScreen: takes(catalogue),
  /** The account, in one of the two. */
  BankAccountDetailScreen: byAppAlone({ response: readData, responseBindFromObject: readData }),
  /** `type` is a name in `BankTypes`; the values of `responseBindFromObject` are passed on with the account. */
  BankAccountListScreen: takes(
    {
      page_id: readText,
      type: readText,
      extraParam: readText,
      responseBindFromObject: readData,
      page_title: readText,
    },
    { page_id: readText, type: readText },
  ),
  ChangeLoginPasswordScreen: onlyPage,
  ChangePINScreen: onlyPage,
  ChangeTransactionPINScreen: onlyPage,
  /** In any other mode than `unlocked`, a swipe doesn't move the side menu. */
  DashboardScreen: takes({ lockMode: readText }),
  ForgotPasswordScreen: onlyPage,
  ForgotPINScreen: onlyPage,
  CustomerUpdateKYCScreen: onlyPage,
  ResetMPINScreen: onlyPage,
  ResetTransactionPinScreen: onlyPage,
  FormScreenNew: payment,
  FormScreenNewMMQR: payment,
  /** `page_id` is the address of a chat. */
  HelpDeskScreen: byAppAlone({ page_id: readText, title: readText }),
  FormScreenV2: savedRecord,
  FullScreenCamera: takes({
    /** For a selfie; otherwise, for a photo of a document. */
    cameraTypeIsFront: readFlag,
    /** Replaces the camera's default instructions. */
    cameraNote: readText,
    /** By default, only for documents. */
    isGalleryPickAvailable: readFlag,
    /** The largest allowed file, in bytes; the build's limit by default. */
    size: readNumber,
  }),
  IntroBannerScreen: firstRun,
  IntroductionScreen: firstRun,
  KitScreen: onlyPage,
  /** Opening it ends the login, as `SplashScreen` does. */
  LoginScreen: byAppAlone({ page_id: readText }),
  /** The bank's data about a person; the logged-in user by default. */
  ProfileDetailScreen: takes(
    {
      userIdentifier: readText,
      /** Also names the user, and has priority. */
      forward_request: readRecord({ mobile: readText }),
      /** The id for which the bank sends the description of the profile. */
      userEntityId: readText,
      /** The logged-in user manages this person's account. */
      isManageUser: readFlag,
      /** The page that lists the person's payments. */
      transactionPageId: readText,
      /** With "1", the form for full KYC opens instead, if the account has the status `allowFor`. */
      selfKYC: readText,
      allowFor: readText,
      /** The title of that form. */
      title: readText,
    },
    { userEntityId: readText, selfKYC: readText, allowFor: readText },
  ),
  /** `userIdentifier` is another person; the logged-in user by default. */
  ProfileScreenV2: takes({ page_id: readText, userIdentifier: readText }),
  /** A form with all data that the bank keeps about a person. */
  OnBoardScreen: takes(
    {
      /** The codes of `UseForOnBoard` for the purposes of the form. */
      type: readCodes,
      /** The number of the person. The next two replace it in the form and in its request. */
      mobile: readText,
      UserAccountIdentifier: readText,
      userIdentifier: readText,
      /** The id for which the bank sends the description of the form, and the address of the request. */
      operatingEntityID: readText,
      page_id: readText,
      fetch_url: readText,
      kycid: readText,
      /** The description, if it has been loaded already. */
      profileConfigData: readData,
      /** Replaces the titles of the steps. */
      title: readText,
      /** The bank's data about the person. */
      userDetails: readData,
      /** Values from the opening screen, and the request that it has sent. */
      responseBindFromObject: readData,
      requestObj: readData,
      /** The key of the route that opens again for the next person; this one by default. */
      firstForm: readText,
    },
    { page_id: readText, type: readCodes, operatingEntityID: readText },
  ),
  /** The items of a list, those that are selected at first, and whether the user can't change that. */
  MultipleSelection: byAppAlone({ title: readText, data: readItems, selectedList: readItems, disabled: readTrue }),
  /** The first field of the page lists what the user can search for. */
  NearbyBusinnessMapScreen: takes({ page_id: readText, title: readText }),
  PasswordPolicyScreen: onlyPage,
  PrivacyPolicyScreen: onlyPage,
  SupportScreen: onlyPage,
  TavcardDashboardScreen: onlyPage,
  TermsAndConditionScreen: onlyPage,
  TransactionPINPolicyScreen: onlyPage,
  /** The list of records that `page_id` describes. */
  PassbookScreen: takes(
    {
      page_id: readText,
      /** Replaces the title of the page. */
      title: readText,
      /** One of `ReportComponentType`; the passbook by default. An empty one is a plain list. Some pages set their own. */
      componentType: readType,
      /** The list's first request. It also sets the user of the list, and the values of the filter. */
      request: readRecord({ request: readRecord({ data: readData }), url: readText, methodType: readText }),
      /** Back returns to "SpendingScreen". From any other screen, it leads home. */
      fromScreen: readText,
    },
    {
      page_id: readText,
      componentType: readType,
      request: readListRequest,
    },
  ),
  RedPacketClaimScreen: takes(packetLink, packetLink),
  RedPacketDetailsScreen: takes(
    {
      batchId: readId,
      /** The user has just claimed a share, so Back leads home. */
      isClaimed: readTrue,
      /** The amount that the user has won, if the bank has sent it already. */
      userClaimedAmount: readText,
    },
    { batchId: readSafeId },
  ),
  RedPacketHistoryScreen: byAppAlone({ data: readPacketEntries }),
  /** The answer of the service that creates a packet. */
  RedPacketInfoScreen: byAppAlone({
    savedData: readRecord({ apiResponse: readRecord({ data: readPacket }) }),
  }),
  /** A service of several steps. */
  ServiceScreenV2: takes(
    {
      page_id: readText,
      /** The number of the first step, from 1. */
      step: readText,
      /** Replaces the titles of the steps. */
      custom_title: readText,
      /** The user of the service; the logged-in user by default. */
      userIdentifier: readText,
      userAvatarType: readAvatarType,
      /** Data from the opening screen, which fields and rules read by paths. */
      savedData: readData,
      /** After "OnBoardScreen", Back leads home. */
      previousRoute: readText,
      /** Given if the menu at the bottom of the home screen has opened this one. Back then leads home. */
      selectedBottomMenuIndex: readText,
      /** The payment request from a push message. It also names the page. */
      notificationData: readData,
    },
    { page_id: readText, notificationData: readData },
  ),
  SignUpScreen: onlyPage,
  /** Registers a person step by step, or confirms the registration by an OTP. */
  SignUpScreenV2: takes({
    page_id: readText,
    /** The app uses its own login, unless this is another text than "true". */
    client_credentials: readText,
    /** The bank's staff still has to approve the registration. */
    makerCheckerEnable: readFlag,
    /** What is registered. With it, the last page has a button to register another one. */
    buttonLabel: readLocalizedText,
    /** The data for the paths of the fields. It is passed on. */
    responseBindFromObject: readData,
    /** The key of the first form's route, which opens again to register another one. */
    firstForm: readText,
  }),
  SignUpScreenV3: onlyPage,
  SplashScreen: byAppAlone({}),
  SplashScreenV2: takes(
    {
      /** The routes of the buttons. A button without a route is hidden. */
      buttons: readRecord({ splash_login_route_name: readText, splash_create_account_route_name: readText }),
    },
    { buttons: readData },
  ),
  Scanner: takes({ qrData: readText }, { qrData: readText }),
  FavouriteTransactionScreen: onlyPage,
  ScheduleTransactionScreen: onlyPage,
  SearchScreen: takes(catalogue),
  /** The services of one menu item. */
  ServiceListScreen: byAppAlone({
    dataList: readServiceItems,
    title: readText,
    subTitle: readText,
    /** "true" shows the balance above them. */
    showBalanceWidget: readText,
  }),
  /** The users whom somebody manages, or agents near by. */
  ManageUserScreen: takes(
    {
      page_id: readText,
      /** "NEARBYAGENT" lists agents by their distance. */
      componentType: readText,
      /** Values by the names of the filter's fields. */
      filter: readData,
    },
    { page_id: readText, componentType: readText },
  ),
  PermissionManagerScreen: onlyPage,
  /** Sends a request to the bank before a payment. */
  PreCheckFormScreen: takes({
    page_id: readText,
    /** Back also closes the screens on which the user has chosen this one. */
    isBackToTop: readFlag,
    backCount: readNumber,
    /** The request begins with these values. */
    request: readData,
  }),
  /** One level of the bank's vouchers, or of its television packages. */
  ServiceListScreenV2: takes(
    {
      /** "TV_SUBSCRIPTION", or anything else for vouchers. */
      externalId: readText,
      /** From 0, which is the default. */
      stepIndex: readNumber,
      title: readText,
      /** The path of the categories. */
      page_id: readText,
      /** The record that the user has chosen, and the one above it. */
      parentId: readId,
      productId: readId,
      categoryName: readText,
      parentCategoryName: readText,
      isPackage: readTrue,
      grayIcon: readText,
      whiteIcon: readText,
      logoIcon: readText,
      serviceId: readId,
    },
    { externalId: readText },
  ),
  SuccessFailureScreen: byAppAlone({
    /** A name or a number of `Receipt.Status`; a success by default. */
    status: readStatus,
    /** By default, it is made of the status and the name of the service. */
    message: readText,
    /** Why the bank has refused it. */
    reason: readText,
    serviceName: readText,
    image: readText,
    ...afterResult,
  }),
  TransactionDetailScreen: {
    /** The page can show any of the parameters. */
    read: (given: unknown): LooseParams & { readonly page_id?: string } =>
      isRecord(given) ? { ...given, page_id: readText(given.page_id) } : {},
    /** The page sends these ids to the bank, but shows only its answer. */
    byMessage: (given: unknown): LooseParams => {
      const { page_id, ...ids } = readData(given) ?? {}
      return { page_id: readText(page_id), idsByMessage: readSafeIds(ids) }
    },
  },
  TransactionDetailViewScreen: byAppAlone({
    /** The lines of one transaction, or one record. */
    response: readAny,
    /** The user whose transaction it is; the logged-in user by default. */
    userIdentifier: readText,
    page_id: readText,
    /** The `componentType` of the list. */
    componentType: readText,
    /** One of `Receipt.Type`. */
    type: readNumber,
  }),
  UserOnBoardScreen: onlyPage,
  /** `page_id` is the address of a site that has a page in each language. */
  WebviewScreen: byAppAlone({ page_id: readText, title: readText }),
} satisfies Partial<Record<RouteName, Readonly<{ read: Reader<object>; byMessage: Reader<LooseParams> | undefined }>>>

/** The screens with parameters. Others get none. */
export type ReadRoute = keyof typeof params
type ParamsOf<Name extends ReadRoute> = NonNullable<ReturnType<(typeof params)[Name]['read']>>
/** The results that screens return by `useReply`. */
export type RouteResults = { FullScreenCamera: PickedFile; MultipleSelection: readonly ChoiceItem[] }

export type RouteParams = { [Name in RouteName]: Name extends ReadRoute ? ParamsOf<Name> : LooseParams }

export const readParams = <Name extends ReadRoute>(screen: Name, given: unknown) =>
  (params[screen].read(given) ?? {}) as RouteParams[Name]

/**
 * The parameters that a push message may set; nothing if it can't open the screen. Values for fields become
 * suggestions, which the user sees and can change.
 */
export function paramsByMessage(screen: string, given: LooseParams): LooseParams | undefined {
  const { byMessage } = Object.hasOwn(params, screen) ? params[screen as ReadRoute] : takes({})
  const allowed = byMessage?.(given)
  if (!allowed) return undefined
  const { response: suggested, ...taken } = allowed
  return { ...taken, suggested }
}

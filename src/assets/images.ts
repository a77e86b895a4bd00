import type { ImageRequireSource } from 'react-native'
import { flavourRow } from '@/core/constants'
import { flavour, forCustomer } from '@/platform/app/build'
import { logos } from './logos'

/** A packaged picture. Pass on and store its key, since this value differs between platforms and builds. */
export type ImageSource = ImageRequireSource

const isAgent = flavourRow(flavour).family === 'Agent'

const pictures = <Key extends string>(table: Record<Key, ImageSource>) => table

const customerDialogs = pictures({
  ic_dialog_failure: require('./drawables/dialogs/CA/failure.png'),
  ic_dialog_info: require('./drawables/dialogs/CA/question_icon.png'),
  ic_dialog_logout: require('./drawables/dialogs/CA/logout.png'),
  ic_dialog_network_error: require('./drawables/dialogs/CA/network_error.png'),
  ic_dialog_session_expire: require('./drawables/dialogs/CA/session.png'),
  ic_dialog_success: require('./drawables/dialogs/CA/success.png'),
  ic_dialog_header: require('./drawables/dialogs/CA/dialog_header.png'),
  ic_dialog_force_update: require('./drawables/dialogs/CA/dialog_force_update.png'),
  ic_dialog_warning: require('./drawables/dialogs/CA/warning.png'),
})

const partnerDialogs = pictures({
  ic_dialog_failure: require('./drawables/dialogs/PA/failure.png'),
  ic_dialog_info: require('./drawables/dialogs/PA/question_icon.png'),
  ic_dialog_logout: require('./drawables/dialogs/PA/logout.png'),
  ic_dialog_network_error: require('./drawables/dialogs/PA/network_error.png'),
  ic_dialog_session_expire: require('./drawables/dialogs/PA/session.png'),
  ic_dialog_success: require('./drawables/dialogs/PA/success.png'),
  ic_dialog_header: require('./drawables/dialogs/PA/dialog_header.png'),
  ic_dialog_force_update: require('./drawables/dialogs/PA/dialog_force_update.png'),
  ic_dialog_warning: require('./drawables/dialogs/PA/warning.png'),
})

export const dialogs = pictures({
  ic_dialog_delete: require('./drawables/dialogs/delete.png'),
  ic_dialog_question_mark: require('./drawables/dialogs/question_mark_icon.png'),
  ...forCustomer(customerDialogs, partnerDialogs),
})

/** The pages of the first run. */
export const introBanner = forCustomer(
  pictures({
    introBanner1: require('./drawables/introBanner/introBanner1.png'),
    introBanner2: require('./drawables/introBanner/introBanner2.png'),
    introBanner3: require('./drawables/introBanner/introBanner3.png'),
  }),
  pictures({
    introBanner1: require('./drawables/introBanner/introBanner1_partner.png'),
    introBanner2: require('./drawables/introBanner/introBanner2_partner.png'),
    introBanner3: require('./drawables/introBanner/introBanner3_partner.png'),
  }),
)

export const SPENDINGS = pictures({
  IC_PIE_CHART: require('./drawables/spendings/ic_pie_chart.png'),
  IC_BAR_CHART: require('./drawables/spendings/ic_bar_chart.png'),
  IC_SENT: require('./drawables/spendings/ic_sent.png'),
  IC_TOP_UP: require('./drawables/spendings/ic_top_up.png'),
  IC_CASH_OUT: require('./drawables/spendings/ic_cash_out.png'),
  IC_BILL_PAYMENT: require('./drawables/spendings/ic_bill_payment.png'),
  IC_MER_PAYMENT: require('./drawables/spendings/ic_mer_payment.png'),
})

/** The two edges of a card in the shape of a coupon. */
export const EVOUCHER = pictures({
  IMG_EVOUCHER_COUPON_BLACK_LEFT: require('./drawables/evoucher/img_evoucher_coupon_black_left.png'),
  IMG_EVOUCHER_COUPON_BLACK_RIGHT: require('./drawables/evoucher/img_evoucher_coupon_black_right.png'),
  IMG_EVOUCHER_COUPON_WHITE_LEFT: require('./drawables/evoucher/img_evoucher_coupon_white_left.png'),
  IMG_EVOUCHER_COUPON_WHITE_RIGHT: require('./drawables/evoucher/img_evoucher_coupon_white_right.png'),
  IMG_EVOUCHER_LEFT: require('./drawables/evoucher/img_evoucher_left.png'),
  IMG_EVOUCHER_RIGHT: require('./drawables/evoucher/img_evoucher_right.png'),
})

/** The dots of the waiting view, in the colours of the build. */
export const gifs = pictures({
  loader: forCustomer(require('./gifs/loader.gif'), require('./gifs/pa-loader.gif')),
})

/** Pictures that the code and the bank's configuration use by their keys, in exactly this letter case. */
export const images = pictures({
  // Only agents have their own pictures for notifications and the launcher. The staff has the customers'.
  IC_Notif: isAgent ? require('./drawables/ic_notif_PA.png') : require('./drawables/ic_notif_CA.png'),
  IC_Launcher: isAgent ? require('./drawables/ic_launcher_PA.png') : require('./drawables/ic_launcher_CA.png'),
  IC_APP_ICON: forCustomer(require('./drawables/ic_in_app_icon.png'), require('./drawables/ic_in_app_icon_Second.png')),
  IC_HEADER_LOGO: forCustomer(require('./drawables/ic_header_logo.png'), require('./drawables/ic_header_logo_PA.png')),
  IC_LOGO_CROP_WHITE: forCustomer(
    require('./drawables/ic_logo_crop_white_ca.png'),
    require('./drawables/ic_logo_crop_white_pa.png'),
  ),
  IC_TandorPayLogo: forCustomer(require('./drawables/TandorPayLogo.png'), require('./drawables/TandorPayLogoOld.png')),
  IC_SplashScreen_ICON: forCustomer(
    require('./drawables/IC_Consumer_Splash_logo.png'),
    require('./drawables/IC_Partner_Splash_logo.png'),
  ),
  IC_SplashScreen_Separater_ICON: forCustomer(
    require('./drawables/IC_Consumer_Splash_Separater.png'),
    require('./drawables/IC_Partner_Splash_Separater.png'),
  ),
  mm: require('./drawables/lang/mm.png'),
  en: require('./drawables/lang/en.png'),
  zh: require('./drawables/lang/zh.png'),
  IC_RADIO_CHECKED: require('./drawables/ic_radio_checked.png'),
  IC_CLOSE_BORDER: require('./drawables/ic_close_border.png'),
  SEARCH_ICON: require('./drawables/ic_grey_search.png'),
  EMPTY_CHECKBOX: require('./drawables/ic_white_empty_checkbox.png'),
  FILL_CHECKBOX: require('./drawables/ic_white_fill_checkbox.png'),
  VERTICAL_MENU: require('./drawables/ic_white_menu_vertical.png'),
  IC_CANCEL: require('./drawables/ic_grey_cancel.png'),
  IC_CHECKMARK: require('./drawables/ic_grey_checkmark.png'),
  IC_RIGHT_ARROW: require('./drawables/ic_white_right_arrow.png'),
  AVATAR_01: require('./drawables/avatar01.png'),
  AVATAR_07: require('./drawables/avatar07.png'),
  IC_DELETE: require('./drawables/ic_white_delete.png'),
  IC_COLLAPSE_ARROW: require('./drawables/ic_collapse_arrow.png'),
  IC_EXPAND_ARROW: require('./drawables/ic_expand_arrow.png'),
  IC_CHECK_CIRCLE: require('./drawables/ic_check_circle.png'),
  IC_BLANK_CIRCLE: require('./drawables/ic_blank_circle.png'),
  IC_CLOSE_CIRCLE: require('./drawables/ic_close_circle.png'),
  IC_DRAWER: require('./drawables/ic_drawer.png'),
  IC_CHAT: require('./drawables/ic_chat.png'),
  IC_BROOM: require('./drawables/ic_broom.png'),
  IC_EMAIL_FILLED: require('./drawables/ic_email_filled.png'),
  IC_DISCOVER_GRADIENT: require('./drawables/ic_discover_gradient.png'),
  IC_FILTER: require('./drawables/ic_filter.png'),
  IC_EXPORT: require('./drawables/ic_export.png'),
  IC_FILL_UP_ARROW: require('./drawables/ic_fill_small_up_arrow.png'),
  IC_MORE: require('./drawables/ic_black_more.png'),
  IC_SELECT_ALL: require('./drawables/ic_select.png'),
  IC_RECEIPT_CONFIRM: require('./drawables/ic_receipt_confirm.png'),
  IC_RECEIPT_SUCCESS: require('./drawables/ic_receipt_success.png'),
  IC_RECEIPT_FAILURE: require('./drawables/ic_receipt_failure.png'),
  IC_NOT_VERIFIED: require('./drawables/ic_receipt_failure.png'),
  IC_RECEIPT_PENDING: require('./drawables/ic_receipt_pending.png'),
  IC_SHARE: require('./drawables/ic_share.png'),
  IC_FAVORITE: require('./drawables/ic_favorite.png'),
  IC_DOWNLOAD: require('./drawables/ic_download.png'),
  IC_PRINT: require('./drawables/ic_print.png'),
  IC_SCHEDULE: require('./drawables/ic_schedule.png'),
  IC_EMAIL: require('./drawables/ic_email.png'),
  IC_ALERT: require('./drawables/ic_alert.png'),
  IC_HOME: require('./drawables/ic_home.png'),
  IC_LANG: require('./drawables/LangIcon.png'),
  IC_MICROPHONE: require('./drawables/ic_microphone.png'),
  IC_FLASH_ON: require('./drawables/ic_flash_on.png'),
  IC_FLASH_OFF: require('./drawables/ic_flash_off.png'),
  IC_GALLERY: require('./drawables/ic_gallery.png'),
  IC_WHITE_LEFT_ARROW: require('./drawables/ic_white_left_arrow.png'),
  ic_white_down_arrow: require('./drawables/ic_white_down_arrow.png'),
  IC_WHATSAPP: require('./drawables/ic_whatsApp.png'),
  IC_INSTARAM: require('./drawables/ic_instagram.png'),
  IC_FACEBOOK: require('./drawables/ic_facebook.png'),
  IC_TWITTER: require('./drawables/ic_twitter.png'),
  IC_PINTREST: require('./drawables/ic_pintrest.png'),
  IC_FINGERPRINT: require('./drawables/ic_fingerprint.png'),
  IC_SMART_FINGERPRINT: require('./drawables/ic_smartphone_fingerprint.png'),
  IC_SCAN: require('./drawables/ic_scan.png'),
  IC_GENERATE_QR: require('./drawables/ic_generate_qr.png'),
  IC_NOTIFICATION_W: require('./drawables/ic_notification_white.png'),
  IC_LOGO_SHAPE: require('./drawables/logo_shape.png'),
  IC_WALLET: require('./drawables/ic_wallet.png'),
  IMG_LOGIN: require('./drawables/img_login.png'),
  IMG_LOGIN_DARK: require('./drawables/img_login_dark.png'),
  CHK01: require('./drawables/chk_01.png'),
  CHK02: require('./drawables/chk_02.png'),
  CHK03: require('./drawables/chk_03.png'),
  CHK04: require('./drawables/chk_04.png'),
  CHK05: require('./drawables/chk_05.png'),
  CHK06: require('./drawables/chk_06.png'),
  CHK07: require('./drawables/chk_07.png'),
  CHK08: require('./drawables/chk_08.png'),
  LIGTH_MODE_01: require('./drawables/light_mode_01.png'),
  LIGTH_MODE_02: require('./drawables/light_mode_02.png'),
  LIGTH_MODE_03: require('./drawables/light_mode_03.png'),
  LIGTH_MODE_04: require('./drawables/light_mode_04.png'),
  NIGTH_MODE_01: require('./drawables/night_mode_01.png'),
  NIGTH_MODE_02: require('./drawables/night_mode_02.png'),
  NIGTH_MODE_03: require('./drawables/night_mode_03.png'),
  NIGTH_MODE_04: require('./drawables/night_mode_04.png'),
  IC_VERIFIED: require('./drawables/ic_verified.png'),
  IC_NFC: require('./drawables/ic_nfc.png'),
  IC_TRANSACTION_SUCCESS: require('./drawables/ic_transaction_success.png'),
  IC_TRANSACTION_FAILURE: require('./drawables/ic_transaction_failure.png'),
  IC_TRANSACTION_PENDING: require('./drawables/ic_transaction_pending.png'),
  IC_CONTACT_SUPPORT: require('./drawables/ic_contact_support.png'),
  IC_LIST: require('./drawables/ic_list.png'),
  IC_FILTER_OUTLINE: require('./drawables/ic_filter_outline.png'),
  IC_PROFILE_UPDATE: require('./drawables/ic_profile_update.png'),
  IC_REFRESH: require('./drawables/ic_refresh.png'),
  IC_PDF: require('./drawables/ic_pdf.png'),
  IC_MPIN_POLICY: require('./drawables/ic_mpin_policy.png'),
  IC_USER_PASSBOOK: require('./drawables/ic_user_passbook.png'),
  IC_RightArrow: require('./drawables/IC_RightArrow.png'),
  IC_LeftArrow: require('./drawables/IC_LeftArrow.png'),
  IC_EYEVIEW: require('./drawables/IC_EYEVIEW.png'),
  IC_EYEHIDE: require('./drawables/IC_EYEHIDE.png'),
  IC_ARROW: require('./drawables/ic_arrow.png'),
  IC_REVERSED: require('./drawables/ic_reversed.png'),
  IC_MY_LOCATION: require('./drawables/ic_my_location.png'),
  IC_CURRENT_USER_MARKER: require('./drawables/ic_marker_current_user.png'),
  IC_MARKER_USER: require('./drawables/ic_marker_user.png'),
  IC_SCRATCH_CARD: require('./drawables/ic_scratchcard.png'),
  IC_VISA_CARD: require('./drawables/ic_visa_card.png'),
  IC_VISA_LOGO: require('./drawables/ic_visa_logo.png'),
  IC_CAMERAVIEW_GALLERY: require('./drawables/ic_cameraview_gallery.png'),
  IC_CAMERA: require('./drawables/ic_camera.png'),
  IC_CLOSE_CAMERA: require('./drawables/ic_close_camera.png'),
  IC_PENCIL: require('./drawables/ic_pencil.png'),
  IC_BADGE_VERIFIED: require('./drawables/ic_badge_verified.png'),
  IC_BADGE_PENDING: require('./drawables/ic_badge_pending.png'),
  IC_BADGE_INPROCESS: require('./drawables/ic_badge_inprocess.png'),
  IC_BADGE_EXCLAMATION: require('./drawables/ic_badge_exclamation.png'),
  IC_LOGO_CROP: require('./drawables/ic_logo_crop.png'),
  ic_Map_Switch: require('./drawables/ic_Map_Switch.png'),
  ic_red_packet_banner: require('./drawables/redpacket/ic_red_packet_banner.png'),
  ic_red_packet_empty_view: require('./drawables/redpacket/ic_red_packet_empty_view.png'),
  ic_trophy: require('./drawables/redpacket/ic_trophy.png'),
  ic_info_ca: require('./drawables/ic_info.png'),
  ic_red_packet_open_popup: require('./drawables/redpacket/ic_red_packet_open_popup.png'),
  IC_NewSuccess: require('./drawables/NewSuccess.png'),
  IC_NewFail: require('./drawables/NewFail.png'),
  IC_Refund: require('./drawables/IC_Refund.png'),
  IC_NewPending: require('./drawables/NewPending.png'),
  ic_happy_box: require('./drawables/ic_happy_box.png'),
  IC_XQB_logo: require('./drawables/IC_XQB_logo.png'),
  ...logos,
})

export type ImageKey = keyof typeof images

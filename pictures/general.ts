import { disc, erase, path, rect, ring, textLayer } from '../src/assets/drawing.ts'
import type { DrawingLayer } from '../src/assets/drawing.ts'
import { coin, customer, icon, sign } from './kit.ts'
import type { Picture, Pictures } from './kit.ts'

const GREY = '#707070'
const WHITE = '#ffffff'
const DARK = '#1e2027'
const GREEN = '#408b25'
const RED = '#d52222'
const AMBER = '#a86400'

const square = (...layers: DrawingLayer[]): Picture => ({ drawing: [32, 32, ...layers] })

/** Buttons draw these in their own colour. The colours here are for all other places. */
const silhouettes: Record<string, [icon: string, colour?: string]> = {
  IC_EYEHIDE: ['eye-off'],
  IC_EYEVIEW: ['eye'],
  IC_LeftArrow: ['arrow-left', WHITE],
  IC_Refund: ['receipt-refund'],
  IC_RightArrow: ['chevron-right'],
  LangIcon: ['lucide/languages'],
  ic_Map_Switch: ['map'],
  ic_alert: ['alert-circle', AMBER],
  ic_arrow: ['arrow-right'],
  ic_badge_exclamation: ['alert-circle', AMBER],
  ic_badge_inprocess: ['progress', AMBER],
  ic_badge_pending: ['clock', AMBER],
  ic_black_more: ['dots', DARK],
  ic_blank_circle: ['circle'],
  ic_broom: ['lucide/brush-cleaning'],
  ic_camera: ['camera'],
  ic_cameraview_gallery: ['photo', WHITE],
  ic_chat: ['message-circle'],
  ic_check_circle: ['circle-check'],
  ic_close_border: ['circle-x'],
  ic_close_camera: ['x', WHITE],
  ic_collapse_arrow: ['chevron-up'],
  ic_contact_support: ['headset'],
  ic_download: ['download'],
  ic_drawer: ['menu-2', WHITE],
  ic_email: ['mail'],
  ic_expand_arrow: ['chevron-down'],
  ic_export: ['upload'],
  ic_facebook: ['brand-facebook'],
  ic_favorite: ['star'],
  ic_filter: ['adjustments-horizontal'],
  ic_filter_outline: ['filter'],
  ic_fingerprint: ['fingerprint'],
  ic_flash_off: ['bolt-off', WHITE],
  ic_flash_on: ['bolt', WHITE],
  ic_gallery: ['photo', WHITE],
  ic_generate_qr: ['qrcode', WHITE],
  ic_grey_cancel: ['x'],
  ic_grey_checkmark: ['check'],
  ic_grey_search: ['search'],
  ic_home: ['home', WHITE],
  ic_info: ['info-circle'],
  ic_instagram: ['brand-instagram'],
  ic_list: ['list'],
  ic_microphone: ['microphone'],
  ic_mpin_policy: ['shield-lock'],
  ic_my_location: ['current-location'],
  ic_nfc: ['lucide/nfc'],
  ic_notification_white: ['bell', WHITE],
  ic_pdf: ['file-type-pdf', RED],
  ic_pencil: ['pencil'],
  ic_pintrest: ['brand-pinterest'],
  ic_print: ['printer'],
  ic_radio_checked: ['circle-dot'],
  ic_receipt_confirm: ['receipt'],
  ic_refresh: ['refresh'],
  ic_reversed: ['arrow-back-up'],
  ic_scan: ['scan'],
  ic_schedule: ['calendar-clock'],
  ic_select: ['list-check'],
  ic_share: ['share'],
  ic_transaction_failure: ['x', RED],
  ic_transaction_pending: ['alert-circle', AMBER],
  ic_transaction_success: ['check', GREEN],
  ic_twitter: ['brand-twitter'],
  ic_user_passbook: ['notebook'],
  ic_wallet: ['wallet'],
  ic_whatsApp: ['brand-whatsapp'],
  ic_white_delete: ['trash', WHITE],
  ic_white_down_arrow: ['chevron-down', WHITE],
  ic_white_empty_checkbox: ['square', WHITE],
  ic_white_left_arrow: ['arrow-left', WHITE],
  ic_white_menu_vertical: ['dots-vertical', WHITE],
  ic_white_right_arrow: ['arrow-right', WHITE],
  'spendings/ic_bar_chart': ['chart-bar'],
  'spendings/ic_bill_payment': ['receipt'],
  'spendings/ic_cash_out': ['cash-minus'],
  'spendings/ic_mer_payment': ['building-store'],
  'spendings/ic_pie_chart': ['chart-pie'],
  'spendings/ic_sent': ['send'],
  'spendings/ic_top_up': ['device-mobile-plus'],
}

/** A disc with the icon cut out. */
const cut = (name: string, colour: string) => square(disc(16, 16, 14, colour), erase(icon(name, 'a', [5, 5, 22], 2.8)))

const clock = square(ring(16, 16, 13, AMBER, '.', 2.4), path('M16 8.5V16l4.5 3', AMBER, '.', 2.4))

const avatar = (background: string, figure: string) =>
  square(
    disc(16, 16, 16, background),
    disc(16, 12.5, 5.2, figure),
    path('M6.5 25.500a9.5 8 0 0 1 19 0a13.5 13.5 0 0 1-19 0z', '.', figure),
  )

const card = (colour: string, ...layers: DrawingLayer[]): Picture => ({
  drawing: [48, 32, rect(0, 0, 48, 32, 5, '.', colour), ...layers],
  palette: customer,
})

const drawn: Pictures = {
  NewSuccess: cut('check', GREEN),
  NewFail: cut('x', RED),
  NewPending: clock,
  ic_receipt_success: cut('check', GREEN),
  ic_receipt_failure: cut('x', RED),
  ic_receipt_pending: clock,
  ic_verified: cut('check', GREEN),
  ic_close_circle: cut('x', GREY),
  ic_profile_update: cut('pencil', GREY),
  ic_badge_verified: square(
    icon('rosette-discount-check', GREEN, [-1, -1, 34], 2, GREEN),
    erase(icon('check', 'a', [7, 7, 18], 2.6)),
  ),
  ic_white_fill_checkbox: square(rect(4, 4, 24, 24, 4, '.', WHITE), erase(icon('check', 'a', [5, 5, 22], 2.8))),
  ic_fill_small_up_arrow: square(icon('caret-up', GREY, [2, 2, 28], 2, GREY)),
  ic_email_filled: square(rect(3, 6, 26, 20, 4, '.', GREY), erase(path('M5 10l11 8l11-8', 'a', '.', 2))),
  ic_discover_gradient: { drawing: [32, 32, icon('compass', 'bg', [0, 0, 32])], palette: customer },
  ic_smartphone_fingerprint: square(
    icon('device-mobile', GREY, [-3, -3, 38]),
    icon('fingerprint', GREY, [9.5, 9.5, 13], 1.2),
  ),
  ic_marker_current_user: square(icon('map-pin', GREY, [-1, -1, 34], 2, GREY), erase(disc(16, 14.6, 4.4, 'a'))),
  ic_marker_user: square(
    icon('map-pin', '.', [-1, -1, 34], 2, GREY),
    erase(disc(16, 11.8, 2.8, 'a'), path('M10.5 19.500a5.5 4.5 0 0 1 11 0z', '.', 'a')),
  ),
  logo_shape: square(sign(0, 0, 32, '.', GREY)),
  avatar01: avatar('#ffd3ec', '#db0082'),
  avatar07: avatar('#e2e2e2', '#8a8f99'),
  ic_visa_card: card('#263d6d', rect(6, 9, 8, 6, 1.5, '.', '#ffb70f'), textLayer(34, 26, 9, 'VISA', WHITE)),
  ic_visa_logo: card(WHITE, textLayer(24, 21, 14, 'VISA', '#263d6d')),
  ic_scratchcard: card(
    'g',
    rect(6, 8, 36, 12, 3, '.', 'p'),
    path('M10 17l5-6l3 6l5-6l3 6', 'w', '.', 2),
    coin(38, 25, 0.2),
  ),
  ic_happy_box: square(icon('lucide/package', GREY, [0, 0, 32])),
}

/** A row of buildings in which people spend money. */
const street = (color: string): Picture => ({
  drawing: [
    360,
    90,
    ...['home', 'building-store', 'building-bank', 'building-hospital', 'school', 'building-community'].map(
      (name, index) => icon(name, color, [index * 60 - 1, 12, 62], 3),
    ),
    path('M4 67h352', color, '.', 3),
  ],
})

export const general: Pictures = {
  ...Object.fromEntries(
    Object.entries(silhouettes).map(([file, [name, colour = GREY]]) => [
      file,
      square(icon(name, colour, [0, 0, 32], 2.6)),
    ]),
  ),
  ...drawn,
  img_login: street('#c6c8cf'),
  img_login_dark: street('#70757f'),
}

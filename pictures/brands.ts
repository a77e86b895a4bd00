import { disc, path, rect, textLayer } from '../src/assets/drawing.ts'
import { customer, icon, pair, sign } from './kit.ts'
import type { Pictures } from './kit.ts'

/** Logos of the app, its payment brand and the bank. */
export const brands: Pictures = {
  ...pair('ic_notif_CA', 'ic_notif_PA', [50, 50, disc(25, 25, 25, 'g'), sign(9, 9, 32, 'w')]),
  ...pair('ic_launcher_CA', 'ic_launcher_PA', [50, 50, rect(0, 0, 50, 50, 12, '.', 'g'), sign(9, 9, 32, 'w')]),
  ...pair('ic_in_app_icon', 'ic_in_app_icon_Second', [96, 96, rect(0, 0, 96, 96, 24, '.', 'w'), sign(18, 18, 60, 'g')]),
  ...pair('ic_header_logo', 'ic_header_logo_PA', [150, 50, sign(4, 5, 40, 'w'), textLayer(97, 34, 26, 'VLMPay', 'w')]),
  ...pair('ic_logo_crop_white_ca', 'ic_logo_crop_white_pa', [38, 136, sign(-8, 18, 100, 'w')]),
  ...pair('TandorPayLogo', 'TandorPayLogoOld', [
    96,
    120,
    rect(0, 0, 96, 120, 18, '.', 'g'),
    icon('device-mobile-share', 'w', [18, 14, 60], 4),
    textLayer(48, 100, 16, 'TandorPay', 'w'),
  ]),
  ...pair('IC_Consumer_Splash_logo', 'IC_Partner_Splash_logo', [150, 150, sign(5, 5, 140, 'w')]),
  ...pair('IC_Consumer_Splash_Separater', 'IC_Partner_Splash_Separater', [
    150,
    20,
    path('M5 10h50M95 10h50', 'w', '.', 1.5),
    disc(75, 10, 3, 'w'),
  ]),
  /** A transparent disc at the right edge of a header. */
  ic_logo_crop: { drawing: [38, 136, disc(60, 60, 58, 'rgba(255,255,255,0.1)')] },
  IC_XQB_logo: {
    drawing: [96, 96, disc(48, 48, 48, 'w'), disc(48, 48, 43, '#0062b0'), textLayer(48, 58, 28, 'XQB', 'w')],
    palette: customer,
  },
}

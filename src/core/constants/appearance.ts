export const ThemeType = { Theme1: 'theme1', Theme2: 'theme2', Theme3: 'theme3', Theme4: 'theme4' } as const

/** Font families by platform; each platform has its own names for the same fonts. */
export const Fonts = {
  Android: {
    Pyidaungsu: { Bold: 'Pyidaungsu-Bold', Regular: 'Pyidaungsu-Regular' },
    Segoe: { Bold: 'Segoe UI Bold', Regular: 'Segoe UI' },
  },
  Ios: {
    Pyidaungsu: { Bold: 'Pyidaungsu-Bold', Regular: 'Pyidaungsu' },
    Segoe: { Bold: 'SegoeUI-Bold', Regular: 'SegoeUI' },
  },
} as const

/** Where a user's picture stands. */
export const UserAvatarType = {
  SideMenu: 0,
  LoginWithBiometric: 1,
  GenerateQRCode: 2,
  Profile: 3,
  Steeper: 4,
  ProfileFromSideMenu: 5,
} as const

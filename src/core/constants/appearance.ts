export const ThemeType = { Theme1: 'theme1', Theme2: 'theme2', Theme3: 'theme3', Theme4: 'theme4' } as const

/** Where the app shows a user's picture. */
export const UserAvatarType = {
  SideMenu: 0,
  LoginWithBiometric: 1,
  GenerateQRCode: 2,
  Profile: 3,
  Steeper: 4,
  ProfileFromSideMenu: 5,
} as const
export type AvatarPlace = (typeof UserAvatarType)[keyof typeof UserAvatarType]

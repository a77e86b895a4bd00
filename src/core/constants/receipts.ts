export const Receipt = {
  /** Status of a transaction record. `Status` has other numbers for the same words. */
  StatusDetailed: {
    PENDING: 0,
    SUCCESS: 1,
    FAILED: 2,
    REVERSED: 3,
    ROLLBACK: 4,
    REJECTED: 5,
    EXPIRED: 6,
    APPROVED: 7,
  },
  /** State of a receipt or result screen. */
  Status: { SUCCESS: 0, FAILED: 1, PENDING: 2, CONFIRM: 3, COMMON: 4 },
  /** How a receipt is shown. */
  Type: { Fresh: 0, Detailed: 1, Favourite: 2 },
  /** Steps before a receipt. */
  Other: { OTP: 4, TWOFA: 5, CUSTOM: 6 },
} as const

type Period = 'Month' | 'Week' | 'Day' | 'Hour'

/** Texts for the choice of a period. The app asks for them in the list and in the closed field. */
export const periodTexts = (period: Period, one: string, many = one) => ({
  [`spending.dropdown.display.single${period}`]: one,
  [`spending.dropdown.display.multiple${period}`]: many,
  [`spending.dropdown.dialog.display.single${period}`]: one,
  [`spending.dropdown.dialog.multiple${period}`]: many,
})

const general = {
  'common.welcomeMessage': 'Pay and send money with VLMPay',
  'common.loading': 'One moment…',
  'common.pleaseWait': 'One moment',
  'common.all': 'All',
  'common.copySuccessFul': 'Copied',
  'common.noDataFound': 'Nothing to show',
  'common.noRecordsFound': 'Nothing found',
  'common.noRecordFoundMsg': 'Please try another search or filter.',
  'common.temporaryUnavailable': 'Not available at the moment',
  'common.fileSizeValidation': 'Please take the photo again.',
  'common.codePushStateCheckingUpdate': 'Looking for updates…',
  'common.codePushStateDownloadingPackage': 'Downloading the update…',
  'common.codePushStateInstallingUpdate': 'Installing the update…',
  'common.codePushStateUpToDate': 'The app is up to date',
  'common.appUpdateTitleMsg': 'There is a new version',
  'common.appUpdateDescriptionMsg': 'Please update the app now.',
  'fileDownload.fileDownloaded': '{fileName} has been saved.',
  'fileDownload.fileDownloadFail': '{fileName} could not be saved. Please try again.',
  'onboard.uploadFile.failedMessage': 'These files could not be sent:',
  'message.enableLocation': "Please turn on your phone's location.",
}

const questions = {
  'common.confirmRecord': 'Do you want to send this now?',
  'common.exitMessage': 'Do you want to leave the app?',
  'common.logoutMessage': 'Do you want to log out?',
  'common.deleteItemConfirmationMessage': 'Do you want to delete this?',
  'language.change_language_message': 'Do you want to change the language?',
}

const payments = {
  'receipt.confirmationDetails': 'Check before you confirm',
  'receipt.receiptSuccessStatus': '{serviceName} successful',
  'receipt.receiptFailedStatus': '{serviceName} failed',
  'receipt.receiptPendingStatus': '{serviceName} pending',
  'receipt.transactionNoteSuccess': 'Thank you for using VLMPay.',
  'receipt.transactionNoteFailed': 'No money has been moved. Please try again.',
  'receipt.transactionNotePending': '{serviceName} is still being processed.',
  'passbook.debited': 'Paid',
  'passbook.credited': 'Received',
  'passbook.txnId': 'Transaction ID',
  'common.rollback': 'Cancelled',
  'spendings.total': 'Total spendings',
  'chart.transactions': 'Payments: {count}',
  'chart.emptyMessage': 'Nothing to show',
  'chart.emptyDescription': 'Please choose another period.',
  'common.selectYears': 'Year',
  'common.selectMonths': 'Months',
  'common.selectWeeks': 'Weeks',
  'common.selectDays': 'Days',
  'common.selectHours': 'Hours',
  ...periodTexts('Month', '{count} month', '{count} months'),
  ...periodTexts('Week', '{count} week', '{count} weeks'),
  ...periodTexts('Day', '{count} day', '{count} days'),
  ...periodTexts('Hour', '{count} hour', '{count} hours'),
}

const forms = {
  'common.pleaseSelect': 'Please choose',
  'common.occurance': 'How often',
  'common.selectDayOfTheWeek': 'Day of the week',
  'common.selectDayOfTheMonth': 'Day of the month',
  'schedule.monthsNote': 'In shorter months, the last day counts.',
  'common.pleaseEnterValid': 'Please check:',
  'validation.maxLength': 'Please enter {maxLength} digits',
  'validation.dateGreterValidation': 'The first day must not be after the last day',
  'validation.passwordMatch': 'Both entries must be the same',
  'validation.biometryNotEnrolled': 'No fingerprint or face is saved on this phone.',
  'validation.biometricLocked': 'Too many tries. Please wait a moment, and try again.',
  'validation.qrCodeInvalid': 'This QR code cannot be used here. Please try another one.',
}

const accounts = {
  'activation.successMsg': 'Your account is active now',
  'changePassword.successMsg': 'Your password has been changed',
  'changePin.successMsg': 'Your PIN has been changed',
  'resetPin.successMsg': 'Your PIN has been reset',
  'otp.successMsg': 'We have sent a new code',
  'signUp.successMessage': 'The registration is complete',
  'kyc.onBoardSuccessMessage': 'The registration is complete',
  'kyc.onBoardMakerCheckerMessage': 'The registration has been sent, and will be checked.',
  'kyc.updateProfileMessage': 'The changes have been saved',
  'kyc.tempAccountMessage': 'This customer has no temporary account.',
  'kyc.statusValidationMessage': 'We have your details already, and are checking them.',
  'kyc.kycmsg': 'We have received the details.\n\nAll services can be used as soon as we have checked them.',
  'common.serviceNotavailable': 'We are checking your details.\nYou can use this service within 24 hours.',
  'bank.linkBankAccount': 'Link a bank account',
  'bank.nickName': 'Nickname',
  'bankAccount.add.success': 'The bank account has been added',
  'bankAccount.update.success': 'The bank account has been changed',
  'bankAccount.delete.success': 'The bank account has been deleted',
  // The only payees that this bank saves are meters.
  'beneficiary.add.success': 'The meter has been added',
  'beneficiary.update.success': 'The meter has been changed',
  'beneficiary.delete.success': 'The meter has been deleted',
}

const redPackets = {
  'common.redPacketHowToCreateTitle': 'How does it work?',
  'common.redPacketEmptyTitle': 'You have not created a Red Packet yet',
  'common.redPacketPasswordValidation': 'Please enter the 6 digits of the password',
  'common.redPacketExpired': '(This packet has expired)',
  'common.redPacketCopyCode': 'The password has been copied',
  'common.redPacketShareMessage1': 'This Red Packet has a password. Enter [ ',
}

/** What has happened, and what the user can do next. */
const errors = {
  // An alert adds "!".
  'common.failure': 'That did not work',
  'common.networkError': 'No connection',
  'common.sessionError': 'You are logged out',
  'common.somethingWentWrong': 'Something went wrong. Please try again',
  'error.message.serverError': 'The bank cannot be reached at the moment. Please try again later.',
  'error.message.network': 'You are offline. Please check your connection, and try again.',
  'error.message.slowInternet': 'Your connection is slow. Please try again, or use another network.',
  'error.message.sessionExpired': 'Your login has ended. Please log in again.',
  'error.message.1002': 'This is not available any more.',
  'error.message.1039': 'This page is not available at the moment. Please try again later.',
  'error.message.1049': 'Nothing was found. Please check what you have entered.',
  'error.message.1107': 'There are no such payments.',
  'error.message.5005': 'Nothing was found. Please check what you have entered.',
  'error.message.7002': 'Something is not right. Please check what you have entered.',
  'error.message.-120008': 'Your balance is too low for this payment.',
  'error.message.-120012': 'This wallet cannot be used yet.',
  'error.message.-120016': 'This packet was not found. Please ask for its link again.',
  'error.message.-120017': 'This number has an account already.',
  'error.message.-120024': 'This is your own number. Please enter another one.',
  'error.message.-120029': 'This number was not found. Please check it.',
  'error.message.-120066': 'This payment was not found.',
  'error.message.-120074': 'This code is not right. Please check it, or ask for a new one.',
  'error.message.-120082': 'This is not right. Please check what you have entered.',
  'error.message.-120083': 'This PIN is not right. Please try again.',
  'error.message.-120107': 'This number was not found. Please check it.',
  'error.message.-120113': 'This identity card belongs to another account. Please check the number.',
  'error.message.-120125': 'Nobody was found near you.',
  'error.message.-121000': 'This is not possible with your account.',
  'error.message.-150006': 'Please enter the code that we have sent to you.',
  'error.message.-150024': 'This number was not found. Please check it.',
  'error.message.-150033': 'The number or the password is not right. Please try again.',
  'error.message.-150039': 'This is too easy to guess. Please choose something else.',
}

/** The texts that this bank words differently than the app. */
export const english = { ...general, ...questions, ...payments, ...forms, ...accounts, ...redPackets, ...errors }

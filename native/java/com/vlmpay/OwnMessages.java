package com.vlmpay;

import android.content.Intent;
import android.os.Bundle;
import com.facebook.react.ReactActivity;

/**
 * The app's window. Other apps, and links on web pages, can open it with any data. Only a notice of the app itself may
 * contain a message of the bank. A link is opened only once.
 */
public abstract class OwnMessages extends ReactActivity {
  /** With this key, data counts as pushed by the bank. */
  private static final String MESSAGE_ID = "google.message_id";

  @Override
  protected void onCreate(Bundle state) {
    Intent intent = getIntent();
    check(intent);
    // The list of recent apps would open the window's first link again.
    if (intent != null && (intent.getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) intent.setData(null);
    super.onCreate(state);
  }

  /** A phone that has ended the app to save memory would also open the link again. */
  @Override
  protected void onRestoreInstanceState(Bundle state) {
    Intent intent = getIntent();
    if (intent != null) intent.setData(null);
    super.onRestoreInstanceState(state);
  }

  @Override
  public void onNewIntent(Intent intent) {
    check(intent);
    super.onNewIntent(intent);
  }

  private void check(Intent intent) {
    if (intent != null && intent.hasExtra(MESSAGE_ID) && !isFromApp()) intent.removeExtra(MESSAGE_ID);
  }

  /** The phone knows the sender, but the sender's own claims, which may be false, would take precedence. */
  private boolean isFromApp() {
    Intent first = getIntent();
    if (first != null) {
      first.removeExtra(Intent.EXTRA_REFERRER);
      first.removeExtra(Intent.EXTRA_REFERRER_NAME);
    }
    return ("android-app://" + getPackageName()).equals(String.valueOf(getReferrer()));
  }
}

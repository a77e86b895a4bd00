package com.vlmpay;

import android.content.Intent;
import android.os.Bundle;
import com.facebook.react.ReactActivity;

/**
 * The app's window. Any app, and a link on any web page, may open it with whatever they want to add. Only what the app
 * itself has left with the phone, as it does for each notice, may bring a message of the bank's. A link counts once.
 */
public abstract class OwnMessages extends ReactActivity {
  /** Whatever comes with it counts as pushed by the bank. */
  private static final String MESSAGE_ID = "google.message_id";

  @Override
  protected void onCreate(Bundle state) {
    Intent intent = getIntent();
    check(intent);
    // The list of recent apps opens the window with the link that had opened it first.
    if (intent != null && (intent.getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) intent.setData(null);
    super.onCreate(state);
  }

  /** So does a phone that had ended the app to save memory. */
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

  /** The phone knows who asks for the window. What the sender says of itself would come first, and may be a lie. */
  private boolean isFromApp() {
    Intent first = getIntent();
    if (first != null) {
      first.removeExtra(Intent.EXTRA_REFERRER);
      first.removeExtra(Intent.EXTRA_REFERRER_NAME);
    }
    return ("android-app://" + getPackageName()).equals(String.valueOf(getReferrer()));
  }
}

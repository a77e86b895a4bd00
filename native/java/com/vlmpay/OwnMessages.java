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
    if (intent != null && isOpenedAgain(intent, state)) intent.setData(null);
    super.onCreate(state);
  }

  /** From the list of recent apps, or after the phone has closed it, the window comes with the link of the last time. */
  private static boolean isOpenedAgain(Intent intent, Bundle state) {
    return state != null || (intent.getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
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

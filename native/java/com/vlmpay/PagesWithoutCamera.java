package com.vlmpay;

import android.graphics.Bitmap;
import android.webkit.JsPromptResult;
import android.webkit.PermissionRequest;
import android.webkit.WebChromeClient;
import android.webkit.WebView;
import com.facebook.react.bridge.ReactApplicationContext;
import com.facebook.react.uimanager.ThemedReactContext;
import com.facebook.react.uimanager.ViewManager;
import com.reactnativecommunity.webview.RNCWebChromeClient;
import com.reactnativecommunity.webview.RNCWebView;
import com.reactnativecommunity.webview.RNCWebViewManager;
import com.reactnativecommunity.webview.RNCWebViewManagerImpl;
import com.reactnativecommunity.webview.RNCWebViewPackage;
import com.reactnativecommunity.webview.RNCWebViewWrapper;
import java.util.Collections;
import java.util.List;

/**
 * The package for web pages. It would give each page the camera without asking, as soon as the app itself may use it.
 * Here no page gets it, but a page can ask the user to take a photo.
 */
public final class PagesWithoutCamera extends RNCWebViewPackage {
  @Override
  public List<ViewManager> createViewManagers(ReactApplicationContext context) {
    return Collections.singletonList(new Manager());
  }

  private static final class Manager extends RNCWebViewManager {
    @Override
    protected RNCWebViewWrapper createViewInstance(ThemedReactContext context) {
      return new RNCWebViewManagerImpl(true).createViewInstance(context, new Page(context));
    }
  }

  private static final class Page extends RNCWebView {
    Page(ThemedReactContext context) {
      super(context);
    }

    /** The package sets its own client, and a new one when the view's properties change. */
    @Override
    public void setWebChromeClient(WebChromeClient client) {
      RNCWebChromeClient own =
          new RNCWebChromeClient(this) {
            @Override
            public void onPermissionRequest(PermissionRequest request) {
              request.deny();
            }

            /**
             * Android would show the question above the whole app, even if another screen covers the page. There it could
             * ask for the PIN of a payment.
             */
            @Override
            public boolean onJsPrompt(
                WebView view, String url, String message, String defaultValue, JsPromptResult result) {
              result.cancel();
              return true;
            }

            @Override
            public Bitmap getDefaultVideoPoster() {
              return client.getDefaultVideoPoster();
            }
          };
      // The app gets an event for each new window that a page wants to open.
      own.setHasOnOpenWindowEvent(true);
      super.setWebChromeClient(own);
    }
  }
}

package com.vlmpay

import android.webkit.CookieManager
import android.webkit.WebStorage
import android.webkit.WebView
import expo.modules.kotlin.Promise
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Deletes what web pages have stored on the phone. */
class WebPages : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebPages")

    AsyncFunction("forget") { promise: Promise ->
      WebStorage.getInstance().deleteAllData()
      // One view clears the cache of all.
      val view = WebView(requireNotNull(appContext.reactContext))
      view.clearCache(true)
      view.destroy()
      val cookies = CookieManager.getInstance()
      cookies.removeAllCookies {
        cookies.flush()
        promise.resolve()
      }
    }.runOnQueue(Queues.MAIN)

    // Photos that the user took for a web page, such as of documents. On older phones, other apps can read them.
    AsyncFunction("forgetPhotos") {
      appContext.reactContext?.getExternalFilesDir(null)
        ?.listFiles { _, name -> name.startsWith("image-") || name.startsWith("video-") }
        ?.forEach { it.delete() }
    }
  }
}

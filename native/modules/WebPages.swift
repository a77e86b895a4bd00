// "internal" as in the file that Expo generates for the app. Swift refuses to compile the two with different access.
internal import ExpoModulesCore
import WebKit

/// Deletes what web pages have stored on the phone, and keeps their questions out of the app.
final class WebPages: Module {
  func definition() -> ModuleDefinition {
    Name("WebPages")

    OnCreate {
      URLCache.shared = PublicCache(memoryCapacity: 1 << 20, diskCapacity: 10 << 20, directory: nil)
      refuseQuestions()
    }

    AsyncFunction("forget") {
      let kinds = await WKWebsiteDataStore.allWebsiteDataTypes()
      await WKWebsiteDataStore.default().removeData(ofTypes: kinds, modifiedSince: .distantPast)
      HTTPCookieStorage.shared.removeCookies(since: .distantPast)
    }
  }
}

/// The package for web pages would show a page's `prompt()` above the whole app, without the page's address, even if another
/// screen covers the page. There it could ask for the PIN of a payment. Since the package's view now says that it has no
/// method for this, the system itself answers the page with nothing.
private func refuseQuestions() {
  let responds: @convention(block) (NSObject, Selector) -> Bool = { view, method in
    !NSStringFromSelector(method).contains("runJavaScriptTextInputPanelWithPrompt")
      && type(of: view).instancesRespond(to: method)
  }
  let name = NSSelectorFromString("respondsToSelector:")
  class_addMethod(NSClassFromString("RNCWebViewImpl"), name, imp_implementationWithBlock(responds), "B@::")
}

/// Stores only those answers on the phone that are the same for all users, even if the headers of others allow it. The
/// bank is asked each time whether they have changed.
private final class PublicCache: URLCache, @unchecked Sendable {
  override func storeCachedResponse(_ cachedResponse: CachedURLResponse, for dataTask: URLSessionDataTask) {
    guard let request = dataTask.originalRequest,
      request.url?.path.contains("/cms/") == true,
      request.value(forHTTPHeaderField: "Cache-Control") != "no-store",
      let response = cachedResponse.response as? HTTPURLResponse,
      let url = response.url
    else { return }
    // The system reads the header of the answer, and not of the request.
    var headers = response.allHeaderFields as? [String: String] ?? [:]
    headers = headers.filter { $0.key.lowercased() != "cache-control" }
    headers["Cache-Control"] = "no-cache"
    guard
      let kept = HTTPURLResponse(
        url: url, statusCode: response.statusCode, httpVersion: "HTTP/1.1", headerFields: headers)
    else { return }
    let page = CachedURLResponse(
      response: kept, data: cachedResponse.data, userInfo: nil, storagePolicy: cachedResponse.storagePolicy)
    super.storeCachedResponse(page, for: dataTask)
  }
}

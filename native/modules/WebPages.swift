import ExpoModulesCore
import WebKit

/// What web pages leave on the phone.
public final class WebPages: Module {
  public func definition() -> ModuleDefinition {
    Name("WebPages")

    OnCreate {
      URLCache.shared = PublicCache(memoryCapacity: 1 << 20, diskCapacity: 10 << 20, directory: nil)
    }

    AsyncFunction("forget") {
      let kinds = await WKWebsiteDataStore.allWebsiteDataTypes()
      await WKWebsiteDataStore.default().removeData(ofTypes: kinds, modifiedSince: .distantPast)
      HTTPCookieStorage.shared.removeCookies(since: .distantPast)
    }
  }
}

/// Of all answers, only the bank's pages for everybody may stay on the phone, whatever the headers of others allow.
private final class PublicCache: URLCache, @unchecked Sendable {
  override func storeCachedResponse(_ cachedResponse: CachedURLResponse, for dataTask: URLSessionDataTask) {
    guard let request = dataTask.originalRequest,
      request.url?.path.contains("/cms/") == true,
      request.value(forHTTPHeaderField: "Cache-Control") != "no-store"
    else { return }
    super.storeCachedResponse(cachedResponse, for: dataTask)
  }
}

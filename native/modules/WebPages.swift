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

/// Of the answers to the app's own requests, the phone keeps none that its request forbids, whatever the bank allows.
private final class PublicCache: URLCache, @unchecked Sendable {
  override func storeCachedResponse(_ cachedResponse: CachedURLResponse, for dataTask: URLSessionDataTask) {
    if dataTask.originalRequest?.value(forHTTPHeaderField: "Cache-Control") == "no-store" { return }
    super.storeCachedResponse(cachedResponse, for: dataTask)
  }
}

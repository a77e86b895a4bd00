// "internal" as in the file that Expo generates for the app. Swift refuses to compile the two with different access.
internal import ExpoModulesCore
import UIKit

/// Sends an event when a screen reader moves to another view, since the app gets no touch then.
final class ReaderSteps: Module {
  func definition() -> ModuleDefinition {
    Name("ReaderSteps")
    Events("step")

    OnStartObserving {
      NotificationCenter.default.addObserver(
        self, selector: #selector(ReaderSteps.sendStep), name: UIAccessibility.elementFocusedNotification, object: nil)
    }
    OnStopObserving {
      NotificationCenter.default.removeObserver(self)
    }
  }

  @objc
  private func sendStep() {
    sendEvent("step")
  }
}

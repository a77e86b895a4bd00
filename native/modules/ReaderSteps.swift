import ExpoModulesCore
import UIKit

/// Tells of each step of a screen reader from one thing to the next. The app feels no touch by it.
public final class ReaderSteps: Module {
  public func definition() -> ModuleDefinition {
    Name("ReaderSteps")
    Events("step")

    OnStartObserving {
      NotificationCenter.default.addObserver(
        self, selector: #selector(ReaderSteps.tell), name: UIAccessibility.elementFocusedNotification, object: nil)
    }
    OnStopObserving {
      NotificationCenter.default.removeObserver(self)
    }
  }

  @objc
  private func tell() {
    sendEvent("step")
  }
}

import ExpoModulesCore
import UIKit

/// Tells of each step of a screen reader from one thing to the next. The app feels no touch by it.
public final class ReaderSteps: Module {
  private var observer: NSObjectProtocol?

  public func definition() -> ModuleDefinition {
    Name("ReaderSteps")
    Events("step")

    OnStartObserving {
      self.observer = NotificationCenter.default.addObserver(
        forName: UIAccessibility.elementFocusedNotification, object: nil, queue: nil
      ) { [weak self] _ in
        self?.sendEvent("step")
      }
    }

    OnStopObserving {
      if let observer = self.observer {
        NotificationCenter.default.removeObserver(observer)
      }
    }
  }
}

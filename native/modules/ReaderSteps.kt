package com.vlmpay

import android.view.View
import android.view.ViewGroup
import android.view.accessibility.AccessibilityEvent
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Sends an event when a screen reader moves to another view, since the app gets no touch then. */
class ReaderSteps : Module() {
  override fun definition() = ModuleDefinition {
    Name("ReaderSteps")
    Events("step")
    OnStartObserving { listen() }
    // Android may have closed the last window, and opened another.
    OnActivityEntersForeground { listen() }
  }

  private fun listen() {
    appContext.currentActivity?.window?.decorView?.setAccessibilityDelegate(steps)
  }

  private val steps = object : View.AccessibilityDelegate() {
    override fun onRequestSendAccessibilityEvent(host: ViewGroup, child: View, event: AccessibilityEvent): Boolean {
      if (event.eventType == AccessibilityEvent.TYPE_VIEW_ACCESSIBILITY_FOCUSED) sendEvent("step")
      return super.onRequestSendAccessibilityEvent(host, child, event)
    }
  }
}

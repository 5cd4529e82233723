package shownpush

import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class ShownPushModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("ShownPush")

    Function("find") { id: String ->
      appContext.reactContext?.let { context -> shownPushes(context).find { it.getString("id") == id }?.toString() }
    }
  }
}

package shownpush

import android.app.PendingIntent
import android.content.Context
import android.graphics.BitmapFactory
import androidx.core.app.NotificationCompat
import androidx.core.app.NotificationManagerCompat
import androidx.core.text.bold
import androidx.core.text.buildSpannedString
import androidx.core.text.color
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.net.URL
import kotlin.concurrent.thread

private const val GREEN = 0xFF4CAF50.toInt()

class ShownPushModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("ShownPush")

    Function("find") { id: String ->
      appContext.reactContext?.let { context -> shownPushes(context).find { it.getString("id") == id }?.toString() }
    }

    Function("show") { id: String, title: String, body: String, imageUrl: String?, channelId: String, isUrgent: Boolean ->
      val context = appContext.reactContext
      if (context != null) thread { runCatching { show(context, id, title, body, imageUrl, channelId, isUrgent) } }
    }
  }
}

private fun show(context: Context, id: String, title: String, body: String, imageUrl: String?, channelId: String, isUrgent: Boolean) {
  // With the id, a tap reaches the app like one on a message that the system has shown.
  val app = requireNotNull(context.packageManager.getLaunchIntentForPackage(context.packageName)).putExtra("google.message_id", id)
  val open = PendingIntent.getActivity(context, id.hashCode(), app, PendingIntent.FLAG_IMMUTABLE)
  val picture = imageUrl?.let(::download)
  val notification = NotificationCompat.Builder(context, channelId)
    .setSmallIcon(context.resources.getIdentifier("notification_icon", "drawable", context.packageName)) // from the expo-notifications plugin in app.json
    .setContentTitle(buildSpannedString { color(GREEN) { bold { append(title) } } })
    .setContentText(body)
    .setLargeIcon(picture)
    .setStyle(if (picture == null) NotificationCompat.BigTextStyle().bigText(body) else NotificationCompat.BigPictureStyle().bigPicture(picture))
    .setCategory(if (isUrgent) NotificationCompat.CATEGORY_CALL else NotificationCompat.CATEGORY_MESSAGE)
    .setFullScreenIntent(open.takeIf { isUrgent }, isUrgent)
    .setContentIntent(open)
    .setAutoCancel(true)
    // Android 7 has no channels.
    .setPriority(if (isUrgent) NotificationCompat.PRIORITY_HIGH else NotificationCompat.PRIORITY_DEFAULT)
    .setDefaults(NotificationCompat.DEFAULT_ALL)
  NotificationManagerCompat.from(context).notify(id, 0, notification.build())
}

/** Returns null if there is no picture at this address, or the connection is too slow. */
private fun download(address: String) = runCatching {
  val connection = URL(address).openConnection()
  connection.connectTimeout = 10_000
  connection.readTimeout = 10_000
  connection.getInputStream().use { BitmapFactory.decodeStream(it) }
}.getOrNull()

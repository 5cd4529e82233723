package receiptport

import android.graphics.Bitmap
import android.graphics.Canvas
import android.graphics.Color
import android.graphics.Paint
import android.graphics.Typeface

private const val PAPER = 384 // dots across 58 mm paper: 32 letters of 12 dots

/** Draws a line of a receipt whose letters the printer lacks, and returns the command that prints the picture. `side`: 0 left, 1 centre, 2 right. */
internal fun drawLine(text: String, side: Int, isBold: Boolean, isBig: Boolean): ByteArray {
  val letter = if (isBig) 24 else 12
  val height = letter * 8 / 3
  val picture = Bitmap.createBitmap(PAPER, height, Bitmap.Config.ARGB_8888)
  val canvas = Canvas(picture)
  val paint = Paint()
  paint.typeface = Typeface.create(Typeface.MONOSPACE, if (isBold) Typeface.BOLD else Typeface.NORMAL)
  paint.textSize = letter / 0.6f

  // Several spaces separate columns. Each one starts where it would in other lines, and is condensed if it is too wide.
  val columns = Regex("\\S+( \\S+)*").findAll(text).toList()
  columns.forEachIndexed { index, column ->
    val start = column.range.first * letter
    val end = columns.getOrNull(index + 1)?.let { it.range.first * letter } ?: PAPER
    paint.textScaleX = 1f
    paint.textScaleX = minOf(1f, (end - start) / paint.measureText(column.value))
    val x = if (side == 0) start.toFloat() else (PAPER - paint.measureText(column.value)) * side / 2
    canvas.drawText(column.value, x, height * 0.7f, paint)
  }

  val dots = ByteArray(PAPER / 8 * height)
  for (y in 0 until height) for (x in 0 until PAPER) {
    if (Color.alpha(picture.getPixel(x, y)) > 127) dots[(y * PAPER + x) / 8] = (dots[(y * PAPER + x) / 8].toInt() or (128 shr x % 8)).toByte()
  }
  return byteArrayOf(29, 118, 48, 0, (PAPER / 8).toByte(), 0, height.toByte(), 0) + dots
}

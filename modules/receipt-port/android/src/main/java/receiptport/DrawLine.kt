package receiptport

import android.graphics.Bitmap
import android.graphics.Canvas
import android.graphics.Color
import android.graphics.Paint
import android.graphics.Typeface

private const val PAPER = 384 // dots across 58 mm paper: 32 letters of 12 dots

/**
 * Draws a line whose letters the printer lacks, and returns the command that prints the picture. `side`: 0 left, 1 centre, 2 right.
 */
internal fun drawLine(text: String, side: Int, isBold: Boolean, isBig: Boolean): ByteArray {
  val letter = if (isBig) 24 else 12
  val height = letter * 8 / 3
  val picture = Bitmap.createBitmap(PAPER, height, Bitmap.Config.ARGB_8888)
  val canvas = Canvas(picture)
  val paint = Paint()
  paint.typeface = Typeface.create(Typeface.MONOSPACE, if (isBold) Typeface.BOLD else Typeface.NORMAL)
  paint.textSize = letter / 0.6f

  // In lines aligned left, several spaces separate columns. Each one starts where it would in other lines, or further left if the line is
  // too long, and is condensed if it is too wide.
  val step = minOf(letter, PAPER / text.length)
  val columns = Regex(if (side == 0) "\\S+( \\S+)*" else ".+").findAll(text).toList()
  columns.forEachIndexed { index, column ->
    val start = column.range.first * step
    val end = columns.getOrNull(index + 1)?.let { it.range.first * step } ?: PAPER
    paint.textScaleX = 1f
    val width = paint.measureText(column.value)
    val room = (end - start).toFloat()
    paint.textScaleX = minOf(1f, room / width)
    val x = if (side == 0) start.toFloat() else (PAPER - minOf(width, room)) * side / 2
    canvas.drawText(column.value, x, height * 0.7f, paint)
  }

  // Each byte has eight dots side by side, the leftmost in its highest bit.
  val dots = ByteArray(PAPER * height / 8) { index ->
    (0 until 8).sumOf { bit ->
      val dot = index * 8 + bit
      if (Color.alpha(picture.getPixel(dot % PAPER, dot / PAPER)) > 127) 128 shr bit else 0
    }.toByte()
  }
  return byteArrayOf(29, 118, 48, 0, (PAPER / 8).toByte(), 0, height.toByte(), 0) + dots
}

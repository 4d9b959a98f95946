/*
 * Tells drawing on a plate whether to add coverage or remove it.
 */
namespace CornerOffice.Icons;

internal enum Pen
{
    Ink,
    Eraser,
}

internal static class PenExtensions
{
    public static Pen Opposite(this Pen pen) => pen == Pen.Ink ? Pen.Eraser : Pen.Ink;
}

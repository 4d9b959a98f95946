/*
 * Lists text alignments in the order that SpaceBefore halves into 0, 0.5 and 1.
 */
namespace CornerOffice.Engine;

public enum TextAlignment
{
    Left,
    Center,
    Right,
}

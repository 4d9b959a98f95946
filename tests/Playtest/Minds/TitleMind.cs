/*
 * Steps the cursor to Play and submits, or presses Pause if a menu lacks it.
 */
namespace CornerOffice.Playtest;

internal sealed class TitleMind(Seat seat) : MenuMind(seat, readingSeconds: 3.5f)
{
    protected override EControl? Choose(Sight sight) => ClickOrBackOut(sight, "Play");
}

namespace CornerOffice.Units;

/// <summary>
/// A countdown for a player who touches nothing while others wait. Any touch restarts it. A player who was already away may get less
/// time.
/// </summary>
public sealed class Patience(float seconds, float secondsForThoseAway)
{
    /// <summary>
    /// Seconds until the others go on without waiting for a player. Long enough for one person to play two heroes in turn, with two parts
    /// of the keyboard.
    /// </summary>
    public const float UntilTakenAlong = 20;

    private const float SecondsOfNotice = 10;

    /// <summary>Seconds to choose a card. Long enough to read three cards, each with its own text, and to think.</summary>
    private const float SecondsToRead = 30;

    /// <summary>Seconds that a player who is away gets to choose a card. Long enough to come back when called.</summary>
    private const float SecondsToComeBack = 8;

    private float _secondsWaited;

    public Patience(float seconds) : this(seconds, seconds) { }

    /// <summary>Returns a countdown for a page on which each player chooses a card.</summary>
    public static Patience WithReaders() => new(SecondsToRead, SecondsToComeBack);

    /// <summary>
    /// Counts the time while somebody waits, and otherwise restarts the countdown. Call it in every frame. While <paramref name="isHeld"/>
    /// is true, the countdown stops, because nobody can do anything. Afterwards, everybody has some seconds left.
    /// </summary>
    public void Tend(bool isAnybodyWaiting, bool isHeld = false)
    {
        if (!isAnybodyWaiting) _secondsWaited = 0;
        else if (isHeld) _secondsWaited = MathF.Min(_secondsWaited, seconds - Attendance.SecondsToTakeHold);
        else _secondsWaited += Time.RealDelta;
    }

    public float SecondsLeftFor(Player player)
    {
        var isGone = player.IsAway || player.Input.HasLostPad;
        var given = isGone ? secondsForThoseAway : seconds;
        return given - MathF.Min(_secondsWaited, player.Attendance.SecondsWithoutTouch);
    }

    /// <summary>Returns the whole seconds to show to all players, or null while there is still plenty of time.</summary>
    public static int? CountDown(float secondsLeft) => secondsLeft < SecondsOfNotice ? Math.Max(1, (int)MathF.Ceiling(secondsLeft)) : null;
}

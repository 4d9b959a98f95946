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

    private float _since;

    public Patience(float seconds) : this(seconds, seconds) { }

    /// <summary>Whether a menu, cards or a story stop the game, so that no player can do anything.</summary>
    private static bool IsPlayHeld => StoryMomentController.PlayingSequence || (TimeManager.HasInstance && TimeManager.Instance.IsPaused);

    /// <summary>Returns a countdown for a page on which each player chooses a card.</summary>
    public static Patience WithReaders() => new(SecondsToRead, SecondsToComeBack);

    public void Renew() => _since = Time.RealNow;

    /// <summary>Restarts the countdown while nobody waits, or while the game is stopped. Call it in every frame.</summary>
    public void Tend(bool isAnybodyWaiting)
    {
        if (!isAnybodyWaiting || IsPlayHeld) Renew();
    }

    public float SecondsLeftFor(Player player)
    {
        var isGone = player.IsAway || player.Input.HasLostPad;
        var given = isGone ? secondsForThoseAway : seconds;
        return MathF.Max(_since, player.Input.ControlSet.LastTouchAt) + given - Time.RealNow;
    }

    /// <summary>Returns the whole seconds to show to all players, or null while there is still plenty of time.</summary>
    public static int? CountDown(float secondsLeft) => secondsLeft < SecondsOfNotice ? Math.Max(1, (int)MathF.Ceiling(secondsLeft)) : null;
}

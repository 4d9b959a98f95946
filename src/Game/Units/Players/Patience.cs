namespace CornerOffice.Units;

/// <summary>
/// How long those who are ready wait for somebody who touches nothing. Any touch wins the whole time again. A player who is away to begin
/// with may get less.
/// </summary>
public sealed class Patience(float seconds, float secondsForThoseAway)
{
    /// <summary>Enough for one person to play two heroes in turn, with two parts of the keyboard.</summary>
    public const float UntilTakenAlong = 20;

    private const float SecondsOfNotice = 10;

    /// <summary>Enough to read three cards, each with another text, and to think.</summary>
    private const float SecondsToRead = 30;

    /// <summary>Nobody reads. Enough to come back when asked.</summary>
    private const float SecondsToComeBack = 8;

    private float _since;

    public Patience(float seconds) : this(seconds, seconds) { }

    /// <summary>Nobody can come while a menu, cards or a story hold the game.</summary>
    private static bool IsPlayHeld => StoryMomentController.PlayingSequence || (TimeManager.HasInstance && TimeManager.Instance.IsPaused);

    /// <summary>For a page on which each chooses for themselves, once somebody has.</summary>
    public static Patience WithReaders() => new(SecondsToRead, SecondsToComeBack);

    public void Renew() => _since = Time.RealNow;

    /// <summary>In each frame. It wears off only while somebody waits.</summary>
    public void Tend(bool isAnybodyWaiting)
    {
        if (!isAnybodyWaiting || IsPlayHeld) Renew();
    }

    public float SecondsLeftFor(Player player)
    {
        var isGone = player.IsAway || player.Input.HasTakenPadAlong;
        var given = isGone ? secondsForThoseAway : seconds;
        return MathF.Max(_since, player.Input.ControlSet.LastTouchAt) + given - Time.RealNow;
    }

    /// <summary>What everybody is shown shortly before it ends, in whole seconds.</summary>
    public static int? CountDown(float secondsLeft) => secondsLeft < SecondsOfNotice ? Math.Max(1, (int)MathF.Ceiling(secondsLeft)) : null;
}

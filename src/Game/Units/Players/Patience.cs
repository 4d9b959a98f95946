namespace CornerOffice.Units;

/// <summary>How long those who are ready wait for somebody who touches nothing. Any touch wins the whole time again.</summary>
public sealed class Patience(float seconds)
{
    /// <summary>Enough to put one hero down, and to bring the next with another part of the keyboard.</summary>
    public const float UntilTakenAlong = 20;

    private const float SecondsOfNotice = 8;

    private float _since;

    /// <summary>Nobody can come while a menu, cards or a story hold the game.</summary>
    private static bool IsPlayHeld => StoryMomentController.PlayingSequence || (TimeManager.HasInstance && TimeManager.Instance.IsPaused);

    public void Renew() => _since = Time.RealNow;

    /// <summary>In each frame. It wears off only while somebody waits.</summary>
    public void Tend(bool isAnybodyWaiting)
    {
        if (!isAnybodyWaiting || IsPlayHeld) Renew();
    }

    public float SecondsLeftFor(Player player) => MathF.Max(_since, player.Input.ControlSet.LastInputAt) + seconds - Time.RealNow;

    /// <summary>What everybody is shown shortly before it ends, in whole seconds.</summary>
    public static int? CountDown(float secondsLeft) => secondsLeft < SecondsOfNotice ? Math.Max(1, (int)MathF.Ceiling(secondsLeft)) : null;
}

namespace CornerOffice.Units;

/// <summary>How long those who are ready wait for somebody who touches nothing. Any touch wins the whole time again.</summary>
public sealed class Patience(float seconds)
{
    private const float SecondsOfNotice = 8;

    private float _since;

    public void Renew() => _since = Time.RealNow;

    public float SecondsLeftFor(Player player) => MathF.Max(_since, player.Input.ControlSet.LastInputAt) + seconds - Time.RealNow;

    /// <summary>What everybody is shown shortly before it ends, in whole seconds.</summary>
    public static int? CountDown(float secondsLeft) => secondsLeft < SecondsOfNotice ? Math.Max(1, (int)MathF.Ceiling(secondsLeft)) : null;
}

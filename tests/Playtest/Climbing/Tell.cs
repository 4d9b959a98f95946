namespace CornerOffice.Playtest;

/// <summary>
/// What a player has learnt about an attack: for how many seconds it is dangerous, how far it reaches, and how to evade it.
/// </summary>
/// <param name="JumpFrom">Seconds after which a hero jumps over the attack. Until then, the hero runs away.</param>
/// <param name="Speed">The full speed of a charge, in units per second. It is needed while the attacker is still getting faster.</param>
internal sealed record Tell(
    float Seconds, float Reach, float JumpFrom = float.PositiveInfinity, bool IsAllRound = false, bool CanBeOutrun = false, float Speed = 0)
{
    private static readonly Tell _plainBlow = new(Seconds: 1, Reach: 3);

    /// <summary>The announcement of a charge.</summary>
    private static readonly Tell _pawing = new(Seconds: 2, Reach: 9);
    private static readonly Tell _charge = new(Seconds: 2.2f, Reach: 14, JumpFrom: 0, Speed: 11);
    private static readonly Tell _slowCharge = _charge with { Reach = 6, CanBeOutrun = true, Speed = 5 };
    private static readonly Tell _stamp = new(Seconds: 1.3f, Reach: 6.5f, JumpFrom: 0.8f, IsAllRound: true);

    private static readonly Tell _footDown = new(Seconds: 1, Reach: 6.5f, JumpFrom: 0.45f, IsAllRound: true);

    /// <summary>
    /// The announcement of a shot. It matters only nearby: from farther away, there is time to see the shot itself, and to evade that.
    /// </summary>
    private static readonly Tell _shot = new(Seconds: 1.45f, Reach: 6.5f, JumpFrom: 0.8f, IsAllRound: true);

    private static readonly Dictionary<string, Tell> _byState = new()
    {
        ["Quick Word"] = _plainBlow,
        ["Put Foot Down"] = new(Seconds: 1.3f, Reach: 3.4f, JumpFrom: 0.95f, IsAllRound: true),
        ["Put Foot Down Gently"] = new(Seconds: 1.8f, Reach: 3.4f, JumpFrom: 1.4f, IsAllRound: true),
        ["Express Delivery"] = _pawing,
        ["Express Run"] = _charge,
        ["First Delivery"] = _pawing,
        ["First Delivery Run"] = _charge,

        ["First Belly Bump"] = new(Seconds: 1, Reach: 5),
        ["Big Belly Bump"] = new(Seconds: 1.25f, Reach: 5),
        ["Big Dressing Down"] = new(Seconds: 1.25f, Reach: 4.5f),
        ["Handshake"] = new(Seconds: 2, Reach: 5.2f),
        ["Handshake Grip"] = new(Seconds: 0.4f, Reach: 5.2f),
        ["Stampede"] = _pawing,
        ["Stampede Run"] = _charge,
        ["Right Of Way"] = _pawing,
        ["Right Of Way Run"] = _charge,
        ["And Back"] = _pawing,
        ["Coming Through"] = _pawing,
        ["Coming Through Run"] = _charge,
        ["Lunch Rush"] = _pawing,
        ["Lunch Rush Run"] = _charge,
        ["Sit-In"] = new(Seconds: 2, Reach: 5.2f, JumpFrom: 0.95f, IsAllRound: true),
        ["Sit-In Drop"] = new(Seconds: 1, Reach: 5.2f, JumpFrom: 0, IsAllRound: true),

        ["Clean Sweep"] = new(Seconds: 1.35f, Reach: 4.5f, JumpFrom: 0.72f, IsAllRound: true),
        ["Spring Clean"] = _pawing,
        ["Spring Clean Run"] = _charge,
        ["Backhander"] = new(Seconds: 1.4f, Reach: 4.8f),
        ["Spin The Story"] = new(Seconds: 2, Reach: 5),
        ["Spinning"] = _slowCharge,
        ["Breathe In"] = new(Seconds: 2, Reach: 8),
        ["Breathe Out"] = new(Seconds: 1.3f, Reach: 4.8f),
        ["Burpee"] = new(Seconds: 2, Reach: 6.5f),
        ["Burpee Leap"] = new(Seconds: 0.45f, Reach: 6.5f),
        ["Feedback"] = new(Seconds: 2, Reach: 5.5f),
        ["Feedback Bite"] = new(Seconds: 0.6f, Reach: 5.5f),
        ["Percussive Maintenance"] = _stamp,
        ["Pillow Talk"] = new(Seconds: 1.45f, Reach: 4.8f),
        ["Who Goes There"] = _shot,
        ["Sleepwalk"] = new(Seconds: 2, Reach: 5),
        ["Sleepwalking"] = _slowCharge,

        ["First Footprint"] = new(Seconds: 1, Reach: 6.5f, IsAllRound: true),
        ["Footprint"] = _stamp,
        ["Two Footprints"] = _stamp,
        ["Three Footprints"] = _stamp,
        ["Foot Down"] = _footDown,
        ["Second Half"] = _footDown,
        ["Kick-Off"] = new(Seconds: 1.45f, Reach: 6),
        ["Final Invoice"] = new(Seconds: 1.3f, Reach: 4.8f),
        ["Business Card"] = _shot,
        ["Two Business Cards"] = _shot,
        ["Pat Down"] = new(Seconds: 3, Reach: 5.5f),
        ["Crowd Control"] = new(Seconds: 2, Reach: 5),
        ["Shield Advance"] = _slowCharge,
        ["Exit Strategy"] = _pawing,
        ["Exit Run"] = _charge,
        ["Golden Handshake"] = new(Seconds: 2, Reach: 6.5f),
        ["Golden Grip"] = new(Seconds: 1.55f, Reach: 6.5f),
        ["Downsize"] = new(Seconds: 6, Reach: 3, IsAllRound: true),
        ["Thorny Dressing Down"] = new(Seconds: 1.25f, Reach: 4.5f),
        ["Blooming Handshake"] = new(Seconds: 2, Reach: 5.2f),
        ["Blooming Grip"] = new(Seconds: 0.4f, Reach: 5.2f),
        ["Take Root"] = new(Seconds: 2.9f, Reach: 11, IsAllRound: true),
    };

    /// <summary>Whether a hero should keep away from the attack instead of only stepping back.</summary>
    public bool IsHeavy => this != _plainBlow;

    /// <summary>Returns what is known about the attack that somebody is making; null if there is none.</summary>
    public static Tell? Of(Figure figure) => _byState.GetValueOrDefault(figure.State) ?? (figure.IsStriking ? _plainBlow : null);
}

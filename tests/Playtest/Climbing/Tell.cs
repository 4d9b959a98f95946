namespace CornerOffice.Playtest;

/// <summary>What a player has learnt about an attack: how long it is dangerous, how far it reaches, and the answer to it.</summary>
/// <param name="JumpFrom">From this second on it is jumped over; before, it is run from.</param>
internal sealed record Tell(float Seconds, float Reach, float JumpFrom = float.PositiveInfinity, bool IsAllRound = false)
{
    private static readonly Tell _plainBlow = new(Seconds: 1, Reach: 3);

    private static readonly Dictionary<string, Tell> _byState = new()
    {
        ["Big Belly Bump"] = new(Seconds: 1.25f, Reach: 5),
        ["Big Dressing Down"] = new(Seconds: 1.25f, Reach: 4.5f),
        ["Handshake"] = new(Seconds: 2, Reach: 5.2f),
        ["Handshake Grip"] = new(Seconds: 0.4f, Reach: 5.2f),
        ["Stampede"] = new(Seconds: 2, Reach: 9),
        ["Stampede Run"] = new(Seconds: 2, Reach: 14, JumpFrom: 0),
        ["Sit-In"] = new(Seconds: 2, Reach: 5.2f, JumpFrom: 0.95f, IsAllRound: true),
        ["Sit-In Drop"] = new(Seconds: 1, Reach: 5.2f, JumpFrom: 0, IsAllRound: true),
    };

    /// <summary>Null for somebody who is up to nothing.</summary>
    public static Tell? Of(Figure figure) => _byState.GetValueOrDefault(figure.State) ?? (figure.IsStriking ? _plainBlow : null);
}

namespace CornerOffice.Playtest;

internal enum HazardKind
{
    /// <summary>A projectile that flies along the floor.</summary>
    Shot,

    /// <summary>A place on which something will fall.</summary>
    Mark,

    /// <summary>A puddle that makes running heroes slip.</summary>
    Puddle,
}

/// <summary>A danger that is not a person, as seen at the given time.</summary>
internal sealed record Hazard(HazardKind Kind, Vector3 Position, float Speed, float SeenAt)
{
    private const int FramesBetweenSearches = 4;
    private const float SlowestShot = 1.5f;
    private const float SteepestShot = 0.25f;

    public float ExpectedX => Position.X + Speed * (Time.Now - SeenAt);

    /// <summary>
    /// Returns the dangers in the scene, which is searched only every few frames. In between, the result is <paramref name="before"/>.
    /// </summary>
    public static Hazard[] Look(Hazard[] before) =>
        Time.Frame % FramesBetweenSearches != 0 ? before : [.. Scenes.FindAll<Behaviour>().Select(Of).OfType<Hazard>()];

    private static Hazard? Of(Behaviour thing) => thing switch
    {
        ProjectileDamageDealer { Faction: not FactionType.Hero } when thing.GetComponent<Rigidbody>() is { } body && FliesLow(body) =>
            new(HazardKind.Shot, thing.Transform.Position, body.Velocity.X, Time.Now),
        SummonedAttack when thing.GetComponent<Explosion>() != null => Still(HazardKind.Mark, thing),
        EnemyMovementTrigger { requireRunning: true, triggerWithPlayerToo: true } => Still(HazardKind.Puddle, thing),
        _ => null,
    };

    /// <summary>
    /// Returns whether a shot flies along the floor. One that comes down from the ceiling can't be jumped over, but misses a hero who
    /// keeps moving.
    /// </summary>
    private static bool FliesLow(Rigidbody shot) =>
        MathF.Abs(shot.Velocity.X) > SlowestShot && -shot.Velocity.Y < SteepestShot * MathF.Abs(shot.Velocity.X);

    private static Hazard Still(HazardKind kind, Component thing) => new(kind, thing.Transform.Position, Speed: 0, Time.Now);
}

namespace CornerOffice.Playtest;

internal enum HazardKind
{
    /// <summary>Comes along the lane.</summary>
    Shot,

    /// <summary>Something is going to fall there.</summary>
    Mark,

    /// <summary>Fells a hero who runs.</summary>
    Puddle,
}

/// <summary>A danger that is not a person, as it was seen at a time.</summary>
internal sealed record Hazard(HazardKind Kind, Vector3 Position, float Speed, float SeenAt)
{
    private const int FramesBetweenSearches = 4;
    private const float SlowestShot = 1.5f;
    private const float SteepestShot = 0.25f;

    public float ExpectedX => Position.X + Speed * (Time.Now - SeenAt);

    /// <summary>Searches the scene now and then; in between it answers what was seen before.</summary>
    public static Hazard[] Look(Hazard[] before) =>
        Time.Frame % FramesBetweenSearches != 0 ? before : [.. Scenes.FindAll<Behaviour>().Select(Of).OfType<Hazard>()];

    private static Hazard? Of(Behaviour thing) => thing switch
    {
        ProjectileDamageDealer { Faction: not FactionType.Hero } when thing.GetComponent<Rigidbody>() is { } body && IsInLane(body) =>
            new(HazardKind.Shot, thing.Transform.Position, body.Velocity.X, Time.Now),
        SummonedAttack when thing.GetComponent<Explosion>() != null => Still(HazardKind.Mark, thing),
        EnemyMovementTrigger { requireRunning: true, triggerWithPlayerToo: true } => Still(HazardKind.Puddle, thing),
        _ => null,
    };

    /// <summary>What comes down from the ceiling cannot be jumped; it misses a hero who keeps moving.</summary>
    private static bool IsInLane(Rigidbody shot) =>
        MathF.Abs(shot.Velocity.X) > SlowestShot && -shot.Velocity.Y < SteepestShot * MathF.Abs(shot.Velocity.X);

    private static Hazard Still(HazardKind kind, Component thing) => new(kind, thing.Transform.Position, Speed: 0, Time.Now);
}

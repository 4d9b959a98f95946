namespace CornerOffice.Playtest;

internal enum HazardKind
{
    /// <summary>Comes along the lane.</summary>
    Shot,

    /// <summary>Something is going to fall there.</summary>
    Mark,

    /// <summary>Fells whoever runs.</summary>
    Puddle,
}

/// <summary>A danger that is not a person, as it was seen at a time.</summary>
internal sealed record Hazard(HazardKind Kind, Vector3 Position, float Speed, float SeenAt)
{
    private const int FramesBetweenSearches = 4;
    private const float SlowestShot = 1.5f;

    public float ExpectedX => Position.X + Speed * (Time.Now - SeenAt);

    /// <summary>Searches the scene now and then; in between it answers what was seen before.</summary>
    public static Hazard[] Look(Hazard[] before) => Time.Frame % FramesBetweenSearches != 0 ? before : [.. Shots, .. Marks, .. Puddles];

    private static IEnumerable<Hazard> Shots => Scenes.FindAll<ProjectileDamageDealer>()
        .Where(static shot => shot.Faction != FactionType.Hero)
        .Select(static shot =>
            new Hazard(HazardKind.Shot, shot.Transform.Position, shot.GetComponent<Rigidbody>()?.Velocity.X ?? 0, Time.Now))
        .Where(static shot => MathF.Abs(shot.Speed) > SlowestShot);

    private static IEnumerable<Hazard> Marks => Scenes.FindAll<SummonedAttack>()
        .Where(static attack => attack.GetComponent<Explosion>() != null).Select(static attack => Still(HazardKind.Mark, attack));

    private static IEnumerable<Hazard> Puddles => Scenes.FindAll<EnemyMovementTrigger>()
        .Where(static area => area is { requireRunning: true, triggerWithPlayerToo: true })
        .Select(static area => Still(HazardKind.Puddle, area));

    private static Hazard Still(HazardKind kind, Component thing) => new(kind, thing.Transform.Position, Speed: 0, Time.Now);
}

namespace CornerOffice.Looks;

/// <summary>Shows how some kinds of staff prepare their attack, and how they strike.</summary>
internal sealed class ArmedStaff : Look
{
    /// <summary>
    /// For each kind: the distance to the hero in units, the seconds from the start of the attack until the picture of its preparation,
    /// and from then until the picture of the blow.
    /// </summary>
    private static readonly (string kind, float distance, float tell, float blow)[] _attacks =
    [
        ("guard", 3, 0.5f, 0.38f), ("fire-warden", 3, 0.7f, 0.42f), ("collator", 5, 0.5f, 0.5f), ("consultant", 5, 0.35f, 0.5f),
        ("sentry", 6, 0.2f, 0.4f),
    ];

    public override (int width, int height) Size => (560, 240);
    public override int Columns => _attacks.Length;
    public override int Takes => _attacks.Length;

    protected override void Play()
    {
        var (kind, distance, tell, blow) = _attacks[Take];
        var camera = SetUpStudio();
        camera.Transform.SetPositionAndRotation(new(0, 1.4f, -14), Quaternion.Identity);
        camera.FieldOfView = 14;
        Figures.LayFloor();
        Figures.Build(new(-6, 2, 0), new(1, 4, 4));
        new GameObject("Units").AddComponent<UnitManager>();
        Figures.Spawn(-2.5f);
        var worker = Figures.Spawn(distance - 2.5f, template: kind).RequireComponent<CharacterMovement>();
        if (!Stage.RunUntil(() => worker.IsPlayingLastAttackState, 8)) Log.Error($"The {kind} does not attack");
        Run(tell);
        Picture($"{kind}: the tell");
        Run(blow);
        Picture("The blow");
    }
}

namespace CornerOffice.Tests.Weapons;

/// <summary>
/// No projectile passes through something without a hit. The test finds the templates by itself, so that new ones are tested, too.
/// </summary>
public sealed class TunnellingTests : IDisposable
{
    /// <summary>The speed of a projectile whose template sets none, in units per second. No projectile is faster.</summary>
    private const float GreatestSpeed = 200;

    private const float ObstacleX = 3;
    private const float LaneHeight = 20;

    private readonly Stage _stage = new();

    /// <summary>
    /// Each row says whether the obstacle is a limb, how fast time runs, and how long a physics step is. Slow time doesn't always shorten
    /// the steps.
    /// </summary>
    public static TheoryData<bool, float, float> Cases => new()
    {
        { false, 1, TimeManager.FullStep },
        { true, 1, TimeManager.FullStep },
        { false, 0.1f, TimeManager.FullStep * 0.1f },
        { true, 0.1f, TimeManager.FullStep * 0.1f },
        { true, 0.3f, TimeManager.FullStep },
    };

    public void Dispose() => _stage.End();

    [Theory, MemberData(nameof(Cases))]
    public void NoProjectilePassesThroughAThinWallOrAForearm(bool isLimb, float timeScale, float step)
    {
        new GameObject("Managers").AddComponent<UnitManager>();
        Figures.LayFloor();
        var firer = Figures.Spawn(-5).RequireComponent<Unit>();
        var templates = FindFiredTemplates();
        Assert.True(templates.Count > 20);
        (Time.Scale, Time.PhysicsStep) = (timeScale, step);

        var shots = new List<(string name, FirstTouch touch, GameObject obstacle)>();
        foreach (var template in templates)
        {
            (float, float)[] tries = [(template.Speed, 0.5f), (GreatestSpeed, 1.3f), (GreatestSpeed, 2.9f)];
            foreach (var (speed, distance) in tries)
            {
                var place = new Vector3(ObstacleX, LaneHeight + 3 * shots.Count);
                var obstacle = isLimb ? BuildForearm(place) : Figures.Build(place, new(0.03f, 2, 2));
                shots.Add(($"{template.Name} at {speed}", Fire(template, firer, place.PlusX(-distance), speed), obstacle));
            }
        }
        _stage.Run(0.12f / timeScale);

        var passed = shots.Where(shot => !ReferenceEquals(shot.touch.Touched, shot.obstacle) || shot.touch.X > ObstacleX);
        Assert.Empty(passed.Select(shot => shot.name));
    }

    /// <summary>Returns the templates that are fired. Very slow ones, such as mines, are only put down.</summary>
    private static List<Projectile> FindFiredTemplates() =>
    [
        .. Assets.All<Projectile>().OrderBy(static template => template.Name)
            .Where(static template => template.Speed >= 5 && template.GetComponent<Collider>() is { IsTrigger: false }),
    ];

    /// <summary>Fires a projectile in a straight line, even if it normally flies in another way.</summary>
    private static FirstTouch Fire(Projectile template, Unit firer, Vector3 from, float speed)
    {
        Assert.InRange(template.Speed, 0, GreatestSpeed);
        var shot = firer.Fire(template.Name, from);
        shot.Transform.Position += from - shot.RequireComponent<Collider>().Bounds.Center;
        shot.OverrideSpeed(speed);
        shot.Rigidbody.UseGravity = false;
        shot.Rigidbody.Velocity = Vector3.Right * speed;
        EngineObject.DestroyImmediate(shot.GetComponent<DrunkProjectileMovement>());
        EngineObject.DestroyImmediate(shot.GetComponent<RotateAroundUnit>());
        return shot.GameObject.AddComponent<FirstTouch>();
    }

    /// <summary>Creates a loose limb. It is as light as the lightest limb of a fighter, and thinner than any of them.</summary>
    private static GameObject BuildForearm(Vector3 place)
    {
        var limb = new GameObject("Forearm") { Layer = LayerNumbers.Enemy };
        limb.Transform.Position = place;
        var body = limb.AddComponent<Rigidbody>();
        (body.Mass, body.UseGravity) = (0.25f, false);
        var shape = limb.AddComponent<CapsuleCollider>();
        (shape.Radius, shape.Height) = (0.04f, 0.3f);
        return limb;
    }

    private sealed class FirstTouch : Behaviour
    {
        public GameObject? Touched { get; private set; }

        /// <summary>The x of the projectile at the first touch, as if the obstacle had not been pushed away.</summary>
        public float X { get; private set; }

        protected override void OnContactBegin(Contact contact)
        {
            if (Touched is not null) return;
            Touched = contact.GameObject;
            X = ObstacleX + contact.Own.Bounds.Center.X - Touched.Transform.Position.X;
        }
    }
}

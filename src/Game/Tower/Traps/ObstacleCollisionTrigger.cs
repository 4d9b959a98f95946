namespace CornerOffice.Tower;

/// <summary>
/// The moving part of a trap, which hurts every unit near it. Blades do so when they touch a living unit, and a baler when it hits the
/// floor. A trap that is off the screen hurts nobody.
/// </summary>
public sealed class ObstacleCollisionTrigger : Behaviour
{
    private const float SecondsBetweenStamps = 0.6f;

    /// <summary>
    /// The last time that a baler's stamp counted. All balers share it: another stamp within <see cref="SecondsBetweenStamps"/> hurts
    /// nobody.
    /// </summary>
    [PerRun] private static float _lastEarthquakeTime = float.NegativeInfinity;

    [Authored] private TrapType _currentTrap;

    /// <summary>Seconds for which this component stays on a baler, which gets a new one with each stamp. Blades keep theirs.</summary>
    [Authored] private float _life = 0.6f;

    protected override void OnFrame()
    {
        if (_currentTrap != TrapType.Baler) return;
        _life -= Time.Delta;
        if (_life <= 0) Destroy(this);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!Enabled || GetComponentInParent<Traps>() is not { } trap) return;
        if (_currentTrap == TrapType.Baler) TryStamp(trap, contact);
        else if (_currentTrap == TrapType.Blades && !trap.HasHit && IsAlive(contact.GameObject)) Cut(trap);
    }

    public void SetUpTrapTrigger(TrapType trapType) => _currentTrap = trapType;

    public void AddDamage(bool onScreen, float damage, float force, float radius)
    {
        if (!onScreen) return;
        CameraShake.TryShakeY(duration: 0.8f, strengthM: 0.5f);
        TimeManager.TryStutter();
        foreach (var (health, collider) in Surroundings.FindUnits(Transform.Position, radius, layerMask: -1))
        {
            Log.Info($"damage: {damage}");
            health.TakeDamage(new(owner: null, damage, DamageType.None, data: null));
            if (health.Unit.HasBody) health.Unit.Movement.ClumsyMissedEnemyAttack(forcePlayNow: true);
            collider.AttachedBody?.AddExplosionForce(force, Transform.Position, radius: 2, upwards: 10, ForceMode.Impulse);
        }
    }

    /// <summary>Returns whether an object is part of a living unit. Boxes and corpses that lie in the blades don't stop them.</summary>
    private static bool IsAlive(GameObject touched) => touched.GetComponentInParent<Unit>() is { Health.IsAlive: true };

    private static bool IsOnScreen(Traps trap) => !CameraManager.HasInstance
        || CameraManager.Instance.IsOnScreen((trap.Transform.Parent ?? trap.Transform).Position, xBuffer: 0.2f, yBuffer: 3.5f);

    private void Cut(Traps trap)
    {
        trap.StartRoutine(trap.StopBlades());
        AddDamage(IsOnScreen(trap), damage: 1, force: 70, radius: 2);
    }

    private void TryStamp(Traps trap, Contact contact)
    {
        var (point, normal) = contact.Points[0];
        var isFloor = contact.GameObject.Layer == LayerNumbers.Ground && contact.OtherBody == null && normal.Y > 0.5f;
        if (!isFloor || Time.Now - _lastEarthquakeTime <= SecondsBetweenStamps) return;
        _lastEarthquakeTime = Time.Now;
        AddDamage(IsOnScreen(trap), damage: 1, force: 5, radius: 0.95f);
        var storeyLine = MathF.Round(point.Y / FloorHolder.StoreyHeight) * FloorHolder.StoreyHeight;
        EffectsController.StampEffects(new(Transform.Position.X, storeyLine, point.Z), xRange: 1, playSound: true);
    }
}

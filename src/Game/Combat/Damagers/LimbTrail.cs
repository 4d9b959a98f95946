namespace CornerOffice.Combat;

/// <summary>
/// The trail of an armed limb that deals fire or electric damage. It is invisible, because <see cref="EffectsController"/> shows no flames
/// or sparks. But if any player has the passive that lets farts explode, a limb with fire damage makes the farts near it explode.
/// </summary>
internal sealed class LimbTrail
{
    private const float Spacing = 0.05f;
    private const int MaxMarksPerStep = 12;
    private const float IgnitionRange = 1.5f;

    private static readonly Vector3 _end = new(0, 0.4f, 0);

    private bool _isFire;
    private bool _isElectric;
    private Vector3 _lastMark;

    public void Begin(Transform limb, DamageData? damage, List<DamageData>? extras)
    {
        _isFire = _isElectric = false;
        _lastMark = limb.TransformPoint(_end);
        Note(damage);
        if (extras is null) return;
        foreach (var extra in extras) Note(extra);
    }

    public void Follow(Transform limb, Vector3 velocity, Transform? strikingEnd)
    {
        if (!_isFire && !_isElectric) return;
        var target = limb.TransformPoint(_end);
        var marks = 0;
        for (; marks < MaxMarksPerStep && Vector3.Distance(_lastMark, target) > Spacing; marks++)
        {
            _lastMark = Vector3.MoveTowards(_lastMark, target, Spacing);
            Mark(velocity * 0.1f);
        }
        if (_isFire && marks > 0 && strikingEnd != null && PassiveManager.Current.FartsCanExplode)
            EnemyMovementTrigger.TryExplodeFartsInRange(strikingEnd.Position, IgnitionRange);
    }

    private void Note(DamageData? damage)
    {
        _isFire |= damage is { damageType: DamageType.Fire };
        _isElectric |= damage is { damageType: DamageType.Electric };
    }

    private void Mark(Vector3 velocity)
    {
        if (_isElectric) EffectsController.CreateElectricSparkEffect(count: 1, _lastMark, velocity, explosiveForce: 0);
        if (!_isFire) return;
        EffectsController.MakeFireSparkParticles(count: 1, _lastMark, velocity, explosionForce: 0);
        EffectsController.MakeFireBlobParticles(count: 2, _lastMark, velocity, explosionForce: 0);
    }
}

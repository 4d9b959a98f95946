namespace CornerOffice.States;

/// <summary>
/// The slaps that one character gets, from alternating sides. The last one throws it down. Whether <c>slapCount</c> is odd or even
/// decides from which side the first one comes.
/// </summary>
internal sealed class SlapSeries(
    Unit caster, Unit enemy, DamageData? damageData, int numberOfSlaps, float force, bool isSpank, int slapCount)
{
    private readonly Vector3 _mainDirection = (enemy.Position - caster.Position).WithY(0).Normalized;
    private readonly Vector3 _forward = LevelManager.MovingOnXZ ? Vector3.Zero : Vector3.Right * caster.Movement.FacingDirection;
    private int _damageCount;

    /// <summary>
    /// The damage of a slap without a damage definition. In a series of three or more, the first slap doesn't hurt, and those between the
    /// first and the last hurt only a character with more health than there are slaps.
    /// </summary>
    private int _plainDamage = numberOfSlaps < 3 ? 1 : 0;

    public bool IsOver => _damageCount >= numberOfSlaps || enemy == null;

    /// <summary>Slaps once. Returns the position of the slap.</summary>
    public Vector3 Slap()
    {
        Log.Info($"slapCount {slapCount}");
        var side = int.IsOddInteger(slapCount++) ? 1 : -1;
        var across = new Vector3(_mainDirection.Z, 0, -_mainDirection.X) * side;
        var body = isSpank ? enemy.Movement.Torso : enemy.Movement.Head;
        var point = body.WorldCenterOfMass - 0.4f * _mainDirection - 0.2f * across;
        Hurt(body, point, across);

        var impulse = across + Vector3.Up * 0.15f + _forward * (isSpank ? 0.3f * side : 0.3f);
        body.AddForceAtPosition(impulse * force, body.WorldCenterOfMass - 0.3f * across, ForceMode.Impulse);
        if (!isSpank) enemy.Movement.HeadBecomeFragile(isFragile: true);
        EffectsController.CreateSlapEffect(count: 4, point, across);
        EffectsController.CreateWindParticles(count: 4, point, radius: 0.2f, across, explosionForce: 1);

        _damageCount++;
        if (_damageCount >= numberOfSlaps - 1 || enemy.Health.CurrentHealth > numberOfSlaps) _plainDamage = 1;
        return point;
    }

    private void Hurt(Rigidbody body, Vector3 point, Vector3 across)
    {
        var isLast = _damageCount == numberOfSlaps - 1;
        var velocity = 0.3f * _forward + (isLast ? 0.3f * across + 0.1f * Vector3.Up : 0.1f * across);
        // Damage of the type OutOfBounds doesn't knock the victim away. Only the last slap does.
        var type = isLast ? DamageType.Force : DamageType.OutOfBounds;
        enemy.Health.TakeDamage(new(caster.OrNull(), GetAmount(), type, point, velocity * force, data: null) { damagedRigidbody = body });
    }

    /// <summary>Returns the damage of the next slap. With a damage definition, every other slap hurts, beginning with the first.</summary>
    private float GetAmount()
    {
        if (damageData is null) return _plainDamage;
        return int.IsOddInteger(_damageCount) ? 0 : damageData.GetDamage(caster.OrNull()?.Hero, enemy.Health);
    }
}

namespace CornerOffice.Moves;

/// <content>A hit that travels forward through the air.</content>
public sealed partial class SendAnimationMessages
{
    private const float ShortWaveM = 0.33f;
    private const float SecondsBetweenVictims = 0.1f;
    private const float HeavyTorsoMass = 1.5f;

    /// <summary>
    /// Hits all opponents in front, one after the other. The shockwave reaches its full range only if a passive makes the hero's punches
    /// stronger.
    /// </summary>
    public void ForwardShockwave(AnimationMessageData data)
    {
        data.sound.Play(_movement.Position);
        var isFullRange = PassiveManager.Current.ExtraDamage(DamageSourceType.Arm, Unit.Hero) > 0;
        var reach = data.range / 2 * (isFullRange ? 1 : ShortWaveM);
        var center = _movement.Position + Ahead * reach;
        var knock = data.force.WithX(data.damageData!.GetExtraForce(_movement.FacingDirection, _movement.FacingDirection, Unit.Hero).X);
        EffectsController.MakeShockWaveLine(_movement.Position, Turned(data.instantForce), isFullRange ? 1 : ShortWaveM);

        var victims = FindOpponents(center.PlusY(0.45f), new(reach, 1.7f, 4), Opponents);
        var damageData = isFullRange && data.damageDataSpecial != null ? data.damageDataSpecial : data.damageData;
        StartRoutine(ShockwaveDamageHealths(isFullRange, knock, victims, damageData));
        foreach (var body in Surroundings.FindBodies(center, new Vector3(reach, 1, 4), LayerMasks.Solid))
        {
            body.AddForceAtPosition(knock.MultiplyX(1.4f) * body.ShareOfBlast(), body.WorldCenterOfMass + Vector3.Up, ForceMode.Impulse);
            ShovedThing.TellPusher(body, Unit);
        }
    }

    private IEnumerator ShockwaveDamageHealths(bool fullRange, Vector3 force, List<Health> healths, DamageData damageData)
    {
        while (TakeNearest(healths) is { } health)
        {
            var mass = health.Unit.Movement.Torso.Mass;
            HitWithShockwave(health, fullRange && mass > HeavyTorsoMass ? force * (0.33f * mass + 1) : force, damageData);
            yield return Wait.Seconds(SecondsBetweenVictims);
        }
    }

    private Health? TakeNearest(List<Health> healths)
    {
        var nearest = healths.Where(health => health != null).MinBy(health => MathF.Abs(health.Unit.X - Unit.X));
        if (nearest != null) healths.Remove(nearest);
        return nearest;
    }

    private void HitWithShockwave(Health health, Vector3 velocity, DamageData damageData)
    {
        var amount = damageData.baseDamage + DamageData.GetExtraComboDamage(Unit.Hero);
        health.TakeDamage(new(Unit, amount, damageData.damageType, _movement.Position, velocity, data: null)
        {
            damagedRigidbody = health.Unit.Movement.Torso,
            explosionForce = damageData.explosionForce,
        });
        health.Unit.Movement.HeadBecomeFragile(isFragile: true);
        _movement.HasDealtDamageTo(health);
        if (ComboCounterManager.CounterOf(Unit.Hero) is { } counter) counter.HitWithMove();
    }
}

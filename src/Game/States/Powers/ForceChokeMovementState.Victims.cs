namespace CornerOffice.States;

/// <content>
/// Holds, drops and throws the victims. These routines can go on after the state has ended, and after caster, victims and scene are gone.
/// </content>
public sealed partial class ForceChokeMovementState
{
    private const float SecondsUntilDamage = 0.4f;
    private const float SecondsBetweenThrows = 0.2f;
    private const float LargestHeightError = 4;
    private const float HoldStiffness = 26;

    private sealed class Victim(Unit unit)
    {
        public Unit? Unit => unit.OrNull();
        public float HeldX { get; set; } = unit.X;
        public float HeldSeconds { get; set; }
    }

    /// <summary>Holds the victims for one physics step.</summary>
    private static void LevitateGrabbedCharacters(
        CharacterMovement caster, List<Victim> victims, float heightOffGround, DamageData? damage, float forceM)
    {
        for (var i = victims.Count - 1; i >= 0; i--)
        {
            var victim = victims[i];
            if (victim.Unit is not { } unit) continue;
            Levitate(unit.Movement, victim.HeldX, heightOffGround, forceM);

            var wasUnhurt = victim.HeldSeconds < SecondsUntilDamage;
            victim.HeldSeconds += Time.PhysicsStep;
            if (wasUnhurt && victim.HeldSeconds >= SecondsUntilDamage) DealChokingDamage(caster, damage, unit);
        }
    }

    private static void Levitate(CharacterMovement body, float x, float heightOffGround, float forceM)
    {
        var step = Time.PhysicsStep;
        var lift = Vector3.Up * (-Physics.Gravity.Y * step);
        body.Torso.Velocity = (body.Torso.Velocity + lift) * (1 - 4 * step);
        body.Spine1.Velocity = (body.Spine1.Velocity + lift) * (1 - 10 * step);

        // GetHeightOffGround casts a sphere downwards. Under a lying character, the sphere starts inside the floor and misses it. So a
        // lying character counts as being at height 0.
        var height = body.IsInAir(0.2f) ? body.GetHeightOffGround(0, excludeEnemies: true) : 0;
        var tooLow = Mathf.Clamp(body.ExtraHeight + heightOffGround - height, -LargestHeightError, LargestHeightError);
        var wanted = new Vector3(x - body.Spine2.WorldCenterOfMass.X, tooLow) * HoldStiffness;
        body.Spine2.Velocity = Vector3.Lerp(body.Spine2.Velocity * (1 - 30 * step), wanted, Mathf.Clamp01(25 * step * forceM));
    }

    private static void DealChokingDamage(CharacterMovement caster, DamageData? damage, Unit victim)
    {
        if (damage is null) return;
        var owner = caster.Unit.OrNull();
        var hero = owner?.Hero;
        var chest = victim.Movement.Spine2;
        Log.Info($"Damage {damage.GetDamage(hero, damagedHealth: null)}");
        var amount = damage.GetDamage(hero, victim.Health);
        victim.Health.TakeDamage(new(owner, amount, damage.damageType, chest.WorldCenterOfMass, Vector3.Zero, damage)
        {
            damagedRigidbody = chest,
            damagingRigidbody = caster.RightHand.OrNull(),
            explosionForce = 1,
        });
        ComboCounterManager.CounterOf(hero)?.HitWithMove();
        if (owner != null) caster.HasDealtDamageTo(victim.Health);
    }

    private void Drop(CharacterMovement caster, bool hurts)
    {
        Log.Info("Drop out of air");
        foreach (var victim in _grabbedCharacters)
        {
            if (victim.Unit is not { } unit) continue;
            if (hurts) DealChokingDamage(caster, damageData, unit);
            else unit.Movement.HeadBecomeFragile(isFragile: true);
            if (unit.Health.IsAlive) unit.Movement.TumbleOutOfAir();
        }
    }

    private IEnumerator ContinueStranglingRoutine(CharacterMovement caster, float seconds, EffectSoundInstance? loop)
    {
        for (; seconds > 0 && _grabbedCharacters.Exists(static victim => victim.Unit != null); seconds -= Time.PhysicsStep)
        {
            LevitateGrabbedCharacters(caster, _grabbedCharacters, heightOffGround, damageData, forceM: 1);
            yield return Wait.PhysicsStep;
        }
        loop.OrNull()?.StopAndDestroy();
        Drop(caster, hurts: true);
    }

    /// <summary>Throws the victims one after another. It begins at once, with the one that was seized last.</summary>
    private IEnumerator LaunchGrabbedCharacters(CharacterMovement caster, Vector3 direction, EffectSoundInstance? loop)
    {
        var sinceThrow = SecondsBetweenThrows;
        while (_grabbedCharacters is [.., var last])
        {
            sinceThrow += Time.PhysicsStep;
            LevitateGrabbedCharacters(caster, _grabbedCharacters, heightOffGround, damageData, forceM: 1);
            if (sinceThrow >= SecondsBetweenThrows)
            {
                sinceThrow -= SecondsBetweenThrows;
                _grabbedCharacters.Remove(last);
                if (last.Unit is { } unit) Throw(unit.Movement, direction * launchForce);
            }
            yield return Wait.PhysicsStep;
        }
        loop.OrNull()?.StopAndDestroy();
    }

    private void Throw(CharacterMovement body, Vector3 velocity)
    {
        body.AddVelocityToAllBodies(velocity * 0.7f);
        AddForceForTime.AddForce(body.Head.GameObject, velocity * 1.5f, 0.5f, useVelocityChange: true);
        if (!body.Health.IsAlive) return;

        // The next state reads the direction of the flight from the torso's velocity, which a push would change only in the next step.
        body.Torso.Velocity = velocity * 0.7f;
        body.PlayMovementState(projectileMovementState, forceInterrupt: true);
    }
}

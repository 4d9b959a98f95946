namespace CornerOffice.Combat;

/// <content>Hard and soft landings.</content>
public sealed partial class FallingDamageCalculator
{
    private const float HardSpeed = 7;
    private const float HardImpact = 5;

    private static int ExtraPain => PassiveManager.Current.GetExtraFallDamage();
    private bool LandsOnFeet => _movement.IsHero && PassiveManager.Current.StopFallingDamage;

    /// <summary>
    /// Whether a hero is falling from a height and should turn upright now. In levels with passives, heroes turn upright only if a passive
    /// lets them land on their feet.
    /// </summary>
    private bool IsFallingFreely => _movement.IsHero && Torso.Velocity.Y < -3 && (LandsOnFeet || !PassiveManager.HasInstance)
        && !_movement.IsPlayingJumpDownState() && IsNothingBelow(3.5f, LayerMasks.Ground);

    /// <summary>
    /// Called when a part of the body has hit the ground or another character. Slow and short falls are ignored, and so are heroes who
    /// land off the screen.
    /// </summary>
    public void ReceiveCollision(Rigidbody part, Contact contact, CharacterMovement? other)
    {
        var speed = _lastVelocity.Magnitude;
        var point = contact.Points[0].Point;
        if (speed <= HardSpeed || Height >= _fallingFromHeight - maxFallHeight || contact.RelativeVelocity.Magnitude <= HardImpact) return;
        if (_movement.IsHero && CameraManager.HasInstance && !CameraManager.Instance.IsOnScreen(point, xBuffer: 0, yBuffer: 0)) return;

        var hardness = (speed - HardSpeed) / HardSpeed;
        var bounce = 0.2f + 0.6f * MathF.Min(hardness, 1);
        var damage = Math.Min((int)hardness, 5) + 1 + ExtraPain;
        part.AddForce(Vector3.Up * (bounce * -_lastVelocity.Y), ForceMode.VelocityChange);
        if (other != null && contact.OtherBody is { } body) body.AddForce(0.5f * _lastVelocity, ForceMode.VelocityChange);

        if (other != null) LandOn(other, damage, bounce, point);
        else if (LandsOnFeet) LandOnFeet(point, contact.Points[0].Normal);
        else LandHard(damage, bounce, point);
        EffectsController.CreateSmallThickWhiteRing(point, contact.Points[0].Normal);
        RemoveDamageTriggers();
        _fallingFromHeight = Height;
    }

    private void LandOn(CharacterMovement other, int damage, float bounce, Vector3 point)
    {
        var speed = _lastVelocity.Magnitude;
        _fallOnBodySounds.Play(Transform.Position, Mathf.Clamp(speed - 1, 7, 23));
        Hurt(other, damage, point, bounce * _lastVelocity.MultiplyY(0.7f), 5);
        if (!_movement.IsHero)
        {
            Hurt(_movement, damage, point, GetBounce(bounce, -0.3f), 3);
            Fall();
            return;
        }
        _movement.AddVelocityToAllBodiesAtPosition(Vector3.Up * (0.2f * speed) - 0.8f * _lastVelocity, point);
        Torso.AddForceAtPosition(-0.3f * _lastVelocity, point, ForceMode.VelocityChange);
        Fall();
        TimeManager.TryStutter();
    }

    /// <summary>Hurts the character. A hero loses 1 to 4 health, depending on the speed.</summary>
    private void LandHard(int damage, float bounce, Vector3 point)
    {
        var speed = _lastVelocity.Magnitude;
        _fallSounds.Play(Transform.Position, Mathf.Clamp(speed - 1, 6, 23));
        if (_movement.IsHero) damage = Mathf.Clamp((int)((speed - 10) / 20), 0, 3) + 1;
        Hurt(_movement, damage, point, GetBounce(bounce, 0.23f), 3);
        Fall();
    }

    private void Hurt(CharacterMovement who, int damage, Vector3 point, Vector3 velocity, float explosionForce) =>
        who.Health.TakeDamage(new(null, damage, DamageType.Melee, point, velocity, null)
        {
            Culprit = _unit.Health.Thrower,
            damagedRigidbody = who.Torso,
            explosionForce = explosionForce,
        });

    private Vector3 GetBounce(float bounce, float onward) =>
        (onward * bounce * _lastVelocity).WithY(0.4f * bounce * _lastVelocity.Magnitude * _upwardKnockForceM);

    private void Fall()
    {
        if (_unit.Health.IsAlive && _fallingState != null) _movement.PlayMovementState(_fallingState, true);
    }

    private void LandOnFeet(Vector3 point, Vector3 normal)
    {
        Log.Info($" STOP FALLING DAMAGE {normal.Y}");
        _movement.SlowMovement(0.5f);
        _movement.CharacterColors.Flash();
        if (normal.Y <= 0.2f) return;

        Torso.AddForceAtPosition(Vector3.Up - 0.4f * _lastVelocity, point, ForceMode.VelocityChange);
        _movement.PlayIdleState(false);
        _stopFallSounds.Play(_movement.Position);
        Straighten(chest: 25, hips: 15, feet: 25, time: 0.5f);
    }

    /// <summary>
    /// Plays the state for falling, unless another move goes on. The body is turned upright only as the state begins, because a push in
    /// every frame would lift the hero.
    /// </summary>
    private void RightItself()
    {
        _movement.PlayJumpDownState(false);
        if (_movement.IsPlayingJumpDownState()) Straighten(chest: 3, hips: 3, feet: 3, time: 0.6f);
    }

    /// <summary>Turns the body upright: the trunk is pulled up at its upper end, and down at its lower end.</summary>
    private void Straighten(float chest, float hips, float feet, float time)
    {
        Pull(_movement.Spine2, Vector3.Up, chest);
        Pull(_movement.Spine1, Vector3.Up, hips);
        Pull(Torso, Vector3.Up, hips);
        Pull(Torso, Vector3.Down, feet);

        void Pull(Rigidbody part, Vector3 way, float force) =>
            AddForceForTime.AddForce(part.GameObject, way * force, way, time, useVelocityChange: true);
    }
}

namespace CornerOffice.Character;

/// <content>Finds things to push off from in a jump besides the ground: other characters, and low things in the way.</content>
public sealed partial class CharacterMovement
{
    /// <summary>
    /// Returns whether there is an enemy to jump off. Enemies under the feet are pushed down. <paramref name="grappleOverEnemy"/> is set
    /// if the enemy is in front instead, and can be climbed over.
    /// </summary>
    public bool TryJumpOffEnemies(bool isTouchingGround, out bool grappleOverEnemy)
    {
        grappleOverEnemy = false;
        if (!isTouchingGround && StepOnEnemies()) return true;

        var way = HeldDirection;
        if (way == Vector3.Zero || !Physics.SphereCast(Center + Vector3.Up * 0.6f, 0.3f, way, out var hit, 1.5f, LayerMasks.Enemy))
            return false;
        if (Physics.SphereCast(Center + Vector3.Up * 1.4f, 0.3f, way, out _, 1.4f, LayerMasks.Enemy)) return false;
        return grappleOverEnemy = hit.Collider.GetComponentInParent<CharacterMovement>() != null;
    }

    /// <summary>
    /// Returns whether there is another player's hero to jump off. An upright hero below is pushed down.
    /// <paramref name="grappleOverHero"/> is set if the hero is in front instead, and can be climbed over.
    /// </summary>
    public bool TryJumpOffOtherPlayer(bool isTouchingGround, out bool grappleOverHero)
    {
        grappleOverHero = false;
        if (!UnitManager.HasInstance) return false;
        foreach (var other in UnitManager.Instance.LivingHeroes)
            if (other != _unit && TryJumpOff(other, isTouchingGround, out grappleOverHero)) return true;
        return false;
    }

    private bool TryJumpOff(Unit other, bool isTouchingGround, out bool grappleOverHero)
    {
        grappleOverHero = false;
        var way = other.Position - Position;
        if (MathF.Abs(way.X) >= 1.5f) return false;
        var isAhead = (int)Mathf.Sign(way.X) == _facingDirection;
        if (MathF.Abs(way.Y) < 0.5f && isTouchingGround && isAhead && _input.HoldsSideways())
            return grappleOverHero = true;

        var isBelow = way.Y is > -1.5f and <= -0.3f && !isTouchingGround && (MathF.Abs(way.X) < 0.5f || isAhead);
        if (!isBelow && (way.Y > -0.1f || Vector3.Distance(other.HeadPosition, Position) > 0.55f)) return false;
        if (other.Movement.Torso.Transform.Up.Y > 0.4f) PushDown(other.Health, other.Movement.Head, Position + FacingVector * 0.5f);
        return true;
    }

    /// <summary>Returns whether a low thing that does not give way is in front, with room above it.</summary>
    public bool TryJumpOverObject(out bool grappleOverObject)
    {
        var way = HeldDirection;
        return grappleOverObject = way != Vector3.Zero
            && Physics.Raycast(Center + Vector3.Down * 0.2f, way, out var hit, 1, LayerMasks.Solid) && !GivesWay(hit.Rigidbody)
            && !Physics.Raycast(Center + Vector3.Up * 0.7f, way, 1.7f, LayerMasks.Solid);
    }

    /// <summary>Returns whether a thing can be pushed aside. A thing that can only fall doesn't count.</summary>
    private static bool GivesWay(Rigidbody? body) => body != null && !body.Constraints.HasFlag(RigidbodyConstraints.FreezePositionX);

    private Vector3 HeldDirection => new((_input.HoldingRight() ? 1 : 0) - (_input.HoldingLeft() ? 1 : 0), 0);

    private bool CanPushOff(bool isGrounded, out bool grapples)
    {
        grapples = false;
        if (!IsHero) return isGrounded;
        if (TryJumpOffEnemies(isGrounded, out grapples) || TryJumpOffOtherPlayer(isGrounded, out grapples)) return true;
        return TryJumpOverObject(out grapples) || isGrounded;
    }

    private bool StepOnEnemies()
    {
        var soles = ((_leftFootEnd.Position + _rightFootEnd.Position) / 2).WithZ(0);
        var steppedOn = new HashSet<CharacterMovement>();
        foreach (var collider in Surroundings.InSphere(soles, 0.5f, LayerMasks.Enemy))
        {
            var enemy = collider.GetComponentInParent<CharacterMovement>();
            if (enemy == null) continue;
            if (steppedOn.Add(enemy)) PushDown(enemy._health, collider.AttachedBody, soles);
            if (collider.AttachedBody == enemy._head && enemy._torso.Transform.Up.Y > 0.2f) enemy.BecomeConfusedUpward();
        }
        if (steppedOn.Count == 0) return false;
        _fallingDamageCalculator.RemoveDamageTriggers();
        _fallingDamageCalculator.DisableFor(1);
        return true;
    }

    /// <summary>Pushes another character down without hurting it.</summary>
    private void PushDown(Health other, Rigidbody? part, Vector3 point) =>
        other.TakeDamage(new(_unit, 0, DamageType.Force, point, new(_facingDirection, -3), null)
        {
            damagedRigidbody = part,
            damagingRigidbody = _leftLeg,
            explosionForce = 2,
        });
}

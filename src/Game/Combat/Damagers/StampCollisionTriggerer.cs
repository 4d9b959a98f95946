namespace CornerOffice.Combat;

/// <summary>A stamp of the foot that makes nearby enemies fall.</summary>
public sealed class StampCollisionTriggerer : GroundShaker
{
    private const float TimeBetweenStamps = 0.4f;

    /// <summary>
    /// The stamp misses enemies whose hips are at least this high above the floor, because they count as jumping. The extra height of a
    /// large enemy is added.
    /// </summary>
    private const float HipHeight = 1.6f;

    /// <summary>
    /// The time of the last stamp by any character. Stamps within <see cref="TimeBetweenStamps"/> after it have no effect.
    /// </summary>
    [PerRun] private static float _lastStampTime = float.NegativeInfinity;

    private AnimationMessageData _animData = null!;

    protected override float Life => 0.3f;

    /// <summary>
    /// Sets the values from the clip: range, sound, damage and the direction in which enemies are thrown. <c>offset.y</c> raises the
    /// height up to which enemies are hit. With <c>specialEffect</c>, the arms of the stamping character have half their strength after
    /// the landing, and its legs and its turning have their normal strength.
    /// </summary>
    public void Setup(AnimationMessageData data) => _animData = data;

    protected override void OnContactBegin(Contact contact)
    {
        if (Time.Now - _lastStampTime <= TimeBetweenStamps || contact.OtherBody != null || !IsLanding(contact)) return;

        _lastStampTime = Time.Now;
        CameraShake.TryShakeY(duration: 0.8f, strengthM: 0.6f, speedM: 1.3f);
        TimeManager.TryStutter();
        var ground = contact.Points[0].Point;
        EffectsController.StampEffects(ground, _animData.range);
        _animData.sound.Play(ground);
        HitNeighbours(ground);
        FlingLooseBodies(ground.X, new(_animData.range - 0.2f, 2, 6), 2);
        HopBack();
        if (_animData.specialEffect) WeakenForces();
    }

    private static bool IsLanding(Contact contact) => contact.Other.GameObject.Layer switch
    {
        LayerNumbers.Ground or LayerNumbers.OneWayPlatform => contact.Points[0].Normal.Y > 0.2f,
        LayerNumbers.Enemy => true,
        _ => false,
    };

    private void HitNeighbours(Vector3 ground)
    {
        var data = _animData.damageData;
        var height = ground.Y + HipHeight + _animData.offset.Y;
        foreach (var enemy in UnitManager.Instance.GetNearbyEnemiesOnFloor(Unit, _animData.range, true))
        {
            if (enemy.Position.Y >= height + enemy.Movement.ExtraHeight) continue;
            var velocity = _animData.direction + Vector3.Up * (data is null ? 2.6f : 3.6f);
            Throw(enemy, ground, data is null ? 0 : data.GetDamage(Unit.Hero, enemy.Health), velocity, 1.4f);
            Unit.Movement.HasDealtDamageTo(enemy.Health);
        }
    }

    private void HopBack()
    {
        var movement = Unit.Movement;
        var facing = movement.FacingDirection;
        movement.StopHorizontalMovement();
        movement.LeftThigh.Velocity = movement.LeftThigh.Velocity.WithY(2);
        movement.LeftLeg.Velocity = movement.LeftLeg.Velocity.WithY(2);
        movement.Torso.Velocity = new(movement.Torso.Velocity.X - 4 * facing, 6, movement.Torso.Velocity.Z);
        movement.Spine1.Velocity += new Vector3(-3 * facing, 5, 0);
        movement.Spine2.Velocity += new Vector3(-2 * facing, 5, 0);
    }

    private void WeakenForces()
    {
        var physics = Unit.Movement.CharacterPhysics;
        physics.SetArmsJointForces(0.5f);
        physics.SetLegJointForces(1);
        physics.SetFacingForceM(1);
    }
}

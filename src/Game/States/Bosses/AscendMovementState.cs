namespace CornerOffice.States;

/// <summary>
/// A boss rises high above the middle of the floor, calls in characters that are thrown at the hero, and comes down again. The state makes
/// the boss weightless. Normally, a weightless character tumbles. To prevent that, assets of this state set
/// <see cref="CharacterMovementState.cannotEverBeInterruptedWhileAlive"/>.
/// </summary>
public sealed class AscendMovementState : CharacterMovementState
{
    private const float BrakeSeconds = 0.3f;
    private const float DescentSeconds = 2;
    private const float LandingStunSeconds = 0.6f;

    /// <summary>
    /// The boss's height above the ground is also measured this far to his left and right, and the smallest height counts.
    /// </summary>
    private const float FeelerX = 10;

    /// <summary>The distance from the middle of the floor beyond which the boss is drawn back.</summary>
    private const float FreeX = 3;

    // The width of the row in which the called characters appear, behind the floor.
    private const float RowWidth = 14;
    private const float RowZ = 7;
    private const float CalledHealth = 6;

    public float ascendencyTime = 6;
    public float slowAmount = 20;
    public float ascendHeight = 6.5f;
    public float blastOffSpeed = 10;
    public CharacterMovementState humanProjectileState = null!;
    [Template] public CharacterMovement enemyPrefab = null!;

    private bool _hasBlastedOff;
    private bool _hasRisen;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        Log.Info("EnterState ascend");
        base.EnterState(character, input, physics);
    }

    /// <summary>The first call is the take-off. Each later one calls in enemies, as many as the <c>size</c> of the message.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        Log.Info($"Perform action ascend {_hasBlastedOff}");
        if (!_hasBlastedOff) BlastOff(character);
        else if (data != null) CallEnemies(character, data.size);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time < BrakeSeconds) character.Torso.Brake(slowAmount);
        if (time > ascendencyTime) Log.Info("Exit ascend state");
        if (time > ascendencyTime || (time > 0.1f && !character.Health.IsAlive))
        {
            character.ExitState();
            return;
        }
        if (time < ascendencyTime - DescentSeconds) HoldHeight(character, physics, time);
        else Descend(character, physics);
        StayNearMiddle(character);
        if (character.Unit.Faction == FactionType.Enemy) FaceHero(character);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.ApplyGravityToAllBodies(gravityOn: true);
        character.SetStunTime(LandingStunSeconds);
        base.ExitState(character, input, physics, time);
    }

    private void BlastOff(CharacterMovement character)
    {
        _hasBlastedOff = true;
        character.ApplyGravityToAllBodies(gravityOn: false);
        character.Torso.Velocity = (0.4f * character.Torso.Velocity).WithY(blastOffSpeed);
    }

    private void CallEnemies(CharacterMovement character, float count)
    {
        var y = character.Torso.Position.Y - (GetHeight(character) + 2);
        for (var i = 0; i < count; i++)
        {
            var x = count > 1 ? RowWidth * (i / (count - 1) - 0.5f) : 0;
            Log.Info($"{Time.Now} Spawn Enemy! {x}");
            CallEnemy(new(x, y, RowZ));
        }
    }

    private void CallEnemy(Vector3 position)
    {
        var enemy = Instantiate(enemyPrefab, position, Quaternion.Identity);
        enemy.ApplyGravityToAllBodies(gravityOn: false);
        enemy.GameObject.AddComponent<PlayAnimation>().Setup(humanProjectileState, stopWaiting: true);
        AddTorqueForTime.AddTorque(enemy.Torso.GameObject, Axis.Z, Random.Range(-4f, 4f), 0.2f, delay: 0.06f);
        AddForceForTime.AddForce(enemy.Torso.GameObject, Vector3.Up * Random.Range(1f, 3f), 0.5f, useVelocityChange: true).delay = 0.04f;
        enemy.Health.SetCurrentHealth(CalledHealth);
    }

    private void HoldHeight(CharacterMovement character, CharacterPhysics physics, float time)
    {
        var torso = character.Torso;
        var height = GetHeight(character);
        if (height > 0.66f * ascendHeight && torso.Velocity.Y > 5) EndRise(torso, physics);
        else if (height < ascendHeight - 3) torso.EaseY(5, rate: 9);
        else if (time > 1 && height < ascendHeight) torso.EaseY(3, rate: 5);
        else if (height > ascendHeight + 0.4f) torso.EaseY(-5, rate: 10);
        else torso.EaseY(0, rate: 2);
    }

    private void EndRise(Rigidbody torso, CharacterPhysics physics)
    {
        torso.EaseY(0, rate: 9);
        if (_hasRisen) return;
        _hasRisen = true;
        physics.HoldFloatingPose(armsM: 1);
    }

    private static void Descend(CharacterMovement character, CharacterPhysics physics)
    {
        character.Torso.EaseY(-10, rate: 4);
        physics.SetArmsJointForces(0.13f);
    }

    private static void StayNearMiddle(CharacterMovement character)
    {
        var torso = character.Torso;
        var x = character.Unit.Position.X;
        if (MathF.Abs(x) > FreeX)
        {
            var outward = Mathf.Sign(x);
            if (torso.Velocity.X * outward > 2) torso.Brake(30);
            torso.EaseX(-0.6f * outward * character.RunSpeed, rate: 9);
        }
        torso.EaseX(0, rate: 5);
    }

    private static void FaceHero(CharacterMovement character)
    {
        if (UnitManager.Instance.GetNearestHero(character.Unit.Position) is not { } hero) return;
        var way = hero.X - character.Unit.Position.X;
        if (MathF.Abs(way) > 1) character.ForceFacingDirection(Math.Sign(way));
    }

    private static float GetHeight(CharacterMovement character)
    {
        return MathF.Min(HeightAt(0), MathF.Min(HeightAt(FeelerX), HeightAt(-FeelerX)));

        float HeightAt(float xOffset) => character.GetHeightOffGround(xOffset, excludeEnemies: false);
    }
}

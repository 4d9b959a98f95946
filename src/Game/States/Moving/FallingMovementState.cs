namespace CornerOffice.States;

/// <summary>Has lost its feet: tumbles, slips or flies, until the body comes to rest on the ground.</summary>
public sealed class FallingMovementState : CharacterMovementState
{
    private const float ShortestFall = 0.1f;
    private const float RestSpeed = 5;
    private const float Upright = 0.66f;

    public float minTime;

    /// <summary>The speed of a run goes into the legs, which fly up.</summary>
    public bool convertLegMovementToUpwardsMovement;

    public CharacterMovementState? getUpState;

    /// <summary>Played on the ground while still stunned.</summary>
    public CharacterMovementState? relaxState;

    public bool releaseElectricity;
    public bool stayFallingWhileStunned;
    public float slowForTime;
    public bool cannotBeInterruptedByDamage;
    public bool cry;
    public bool fragileHead;
    public bool repeatVocalSound;
    public float repeatVocalDelay = 0.8f;
    public float randomAnimationSpeedM;

    /// <summary>Moves the slower the nearer a hero comes.</summary>
    public float anticipationAnimationSpeedM;

    private float _repeatVocalTriggerTime;
    private float _animationSpeed = 1;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (convertLegMovementToUpwardsMovement) ThrowLegsUp(character);
        if (slowForTime > 0) character.SlowTrunk(0.7f);
        if (repeatVocalSound) _repeatVocalTriggerTime = NextVocalDelay;
        _animationSpeed = 1 - randomAnimationSpeedM * Random.Value;
        physics.skeleton.Speed = _animationSpeed;
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (HasLanded(character, time) && Land(character)) return;
        if (time < slowForTime) SlowDown(character);
        if (repeatVocalSound && time > _repeatVocalTriggerTime) RepeatVocal(character);
        if (anticipationAnimationSpeedM > 0 && time > 0.3f) Anticipate(character, physics);
        if (fragileHead && time > 0.3f)
        {
            fragileHead = false;
            character.HeadBecomeFragile(true);
        }
        if (cry && time > MathF.Min(minTime / 3, 0.3f))
        {
            cry = false;
            if (character.Unit.AnimationMessages is { } messages) messages.Cry(1);
        }
    }

    /// <summary>Lets go even more.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        physics.SetFacingForceM(0);
        physics.SetArmsJointForces(armsJointFollowForceM * 0.3f);
        physics.SetLegJointForces(legJointFollowForceM * 0.3f);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        physics.skeleton.Speed = 1;
        base.ExitState(character, input, physics, time);
        if (releaseElectricity) character.ReleaseElectricity();
    }

    public override bool CannotBeInterruptedByDamage() => cannotBeInterruptedByDamage;

    private float NextVocalDelay => repeatVocalDelay * Random.Range(0.3f, 1.5f);

    private static void ThrowLegsUp(CharacterMovement character)
    {
        var push = new Vector3(-character.FacingDirection, 2, 0) * MathF.Abs(character.Torso.Velocity.X);
        AddForceForTime.AddForce(character.RightLeg.GameObject, push, 0.3f, true);
        AddForceForTime.AddForce(character.LeftLeg.GameObject, push, 0.3f, true).delay = 0.2f;
        SlowXForTime.Slow(character.Torso.GameObject, 0.4f, 9);
    }

    private bool HasLanded(CharacterMovement character, float time)
    {
        if (time < minTime || time <= ShortestFall || !character.Torso.UseGravity) return false;
        if (stayFallingWhileStunned && character.IsStunned) return false;
        if (!releaseElectricity && character.Torso.Velocity.Magnitude >= RestSpeed) return false;
        return !character.IsInAir(0.9f, 0);
    }

    /// <summary>True when something else begins; a stunned body may have to stay down as it is.</summary>
    private bool Land(CharacterMovement character)
    {
        if (getUpState == null || character.Torso.Transform.Up.Y > Upright)
        {
            character.ExitState();
            return true;
        }
        var next = character.IsStunned ? relaxState : getUpState;
        return next != null && character.PlayMovementState(next, true);
    }

    private static void SlowDown(CharacterMovement character)
    {
        character.Torso.Brake(25);
        character.Spine1.Brake(15);
        character.Spine2.Brake(15);
    }

    private void RepeatVocal(CharacterMovement character)
    {
        _repeatVocalTriggerTime += NextVocalDelay;
        vocalSound.Play(character.Position);
    }

    private void Anticipate(CharacterMovement character, CharacterPhysics physics)
    {
        var distance = UnitManager.Instance.GetClosestHeroDist(character.Position);
        physics.skeleton.Speed = _animationSpeed * (1 - anticipationAnimationSpeedM * Mathf.Clamp01(distance / 5));
    }
}

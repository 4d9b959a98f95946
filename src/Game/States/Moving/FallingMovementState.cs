namespace CornerOffice.States;

/// <summary>Falls, tumbles or lies until it has come to rest on the ground, and then gets up.</summary>
public sealed class FallingMovementState : CharacterMovementState
{
    private const float Upright = 0.66f;
    private const float RestSpeed = 5;
    private const float MinFall = 0.1f;

    /// <summary>The shortest duration of the state, in seconds.</summary>
    public float minTime;

    /// <summary>Whether the legs fly up at the start: the faster the character ran, the higher.</summary>
    public bool convertLegMovementToUpwardsMovement;

    public CharacterMovementState? getUpState;

    /// <summary>The state that follows on the ground if the character is still stunned.</summary>
    public CharacterMovementState? relaxState;

    public bool releaseElectricity;
    public bool stayFallingWhileStunned;
    public float slowForTime;
    public bool cannotBeInterruptedByDamage;
    public bool cry;
    public bool fragileHead;
    public bool repeatVocalSound;
    public float repeatVocalDelay = 0.8f;

    /// <summary>By what fraction the clip may play slower than authored. The actual value is random.</summary>
    public float randomAnimationSpeedM;

    /// <summary>By what fraction the clip plays slower while no hero is near.</summary>
    public float anticipationAnimationSpeedM;

    private float _repeatVocalTriggerTime;
    private float _animationSpeed = 1;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (convertLegMovementToUpwardsMovement) ThrowLegsUp(character);
        if (slowForTime > 0) character.SlowTrunk(0.7f);
        if (repeatVocalSound) DelayNextCry();
        physics.animator.Speed = _animationSpeed = 1 - randomAnimationSpeedM * Random.Value;
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (HasLanded(character, time) && TryLand(character)) return;
        if (time < slowForTime) character.BrakeTrunk(torsoRate: 25, spineRate: 15);
        if (repeatVocalSound && time > _repeatVocalTriggerTime) CryOut(character);
        if (anticipationAnimationSpeedM > 0 && time > 0.3f) SpeedUpNearHero(character, physics);
        if (fragileHead && time > 0.3f) MakeHeadFragile(character);
        if (cry && time > MathF.Min(minTime / 3, 0.3f)) Weep(character);
    }

    /// <summary>Makes the body much looser.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        physics.SetFacingForceM(0);
        physics.SetArmsJointForces(armsJointFollowForceM * 0.3f);
        physics.SetLegJointForces(legJointFollowForceM * 0.3f);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        physics.animator.Speed = 1;
        base.ExitState(character, input, physics, time);
        if (releaseElectricity) character.ReleaseElectricity();
    }

    public override bool CannotBeInterruptedByDamage() => cannotBeInterruptedByDamage;

    private static void ThrowLegsUp(CharacterMovement character)
    {
        var throwing = MathF.Abs(character.Torso.Velocity.X) * new Vector3(-character.FacingDirection, 2);
        AddForceForTime.AddForce(character.RightLeg.GameObject, throwing, 0.3f, true);
        AddForceForTime.AddForce(character.LeftLeg.GameObject, throwing, 0.3f, true).delay = 0.2f;
        SlowXForTime.Slow(character.Torso.GameObject, time: 0.4f, m: 9);
    }

    private bool HasLanded(CharacterMovement character, float time)
    {
        if (time < minTime || time <= MinFall) return false;
        if (stayFallingWhileStunned && character.IsStunned) return false;
        var isCalm = releaseElectricity || character.Torso.Velocity.Magnitude < RestSpeed;
        return isCalm && character.Torso.UseGravity && !character.IsInAir(0.9f);
    }

    /// <summary>
    /// Ends the fall. If the character is upright, or there is no <see cref="getUpState"/>, the state just ends. If not, the character gets
    /// up, or goes on to <see cref="relaxState"/> while it is stunned. Returns false if it must keep lying for now.
    /// </summary>
    private bool TryLand(CharacterMovement character)
    {
        if (getUpState == null || character.Torso.Transform.Up.Y > Upright)
        {
            character.ExitState();
            return true;
        }
        var next = character.IsStunned ? relaxState : getUpState;
        return next != null && character.PlayMovementState(next, true);
    }

    private void DelayNextCry() => _repeatVocalTriggerTime += repeatVocalDelay * Random.Range(0.3f, 1.5f);

    private void CryOut(CharacterMovement character)
    {
        DelayNextCry();
        vocalSound.Play(character.Position);
    }

    /// <summary>Plays the clip faster, the nearer a hero comes.</summary>
    private void SpeedUpNearHero(CharacterMovement character, CharacterPhysics physics)
    {
        var distance = UnitManager.HasInstance ? UnitManager.Instance.GetClosestHeroDist(character.Position) : 0;
        physics.animator.Speed = _animationSpeed * (1 - anticipationAnimationSpeedM * Mathf.Clamp01(distance / 5));
    }

    private void MakeHeadFragile(CharacterMovement character)
    {
        fragileHead = false;
        character.HeadBecomeFragile(true);
    }

    private void Weep(CharacterMovement character)
    {
        cry = false;
        var messages = character.Unit.AnimationMessages;
        if (messages != null) messages.Cry(1);
    }
}

namespace CornerOffice.States;

/// <summary>
/// A state that plays its clip, such as a sip or a phone call, on top of the character's current state, which goes on. When it begins, its
/// forces for joints and balance replace those of the current state, until another state begins. A character has at most one additive
/// state. It lasts until <see cref="CharacterMovement.ClearAdditiveState"/> is called. Its <c>RunState</c> is never called.
/// </summary>
public class AdditiveMovementState : CharacterMovementState
{
    public float delayedHealAmount;
    public float delayedHealDelay = 0.4f;

    public int animationLayer = 1;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        character.ClearAdditiveState();
        base.EnterState(character, input, physics);
        character.SetAdditiveState(this);
    }

    public override void PlayAnimation(CharacterMovement character, CharacterPhysics physics)
    {
        if (fullBodyAnimationState.Length > 0)
        {
            physics.animator.Play(fullBodyAnimationState, animationLayer, 0);
            physics.animator.SetLayerWeight(animationLayer, 1);
        }
        if (delayedHealAmount > 0) character.Health.DelayedHealing(delayedHealAmount, delayedHealDelay);
    }

    /// <summary>Does nothing: the weapon stays until the state is cleared.</summary>
    public override void ConsiderHidingWeapon(CharacterMovement character) { }

    public virtual void ClearState(CharacterMovement character)
    {
        if (showWeaponType != null) character.WeaponVisibility.HideWeapon(showWeaponType);
    }
}

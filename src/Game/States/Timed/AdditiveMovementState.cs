namespace CornerOffice.States;

/// <summary>
/// Plays on a layer of the animator above the character's main state, which goes on: a sip, a phone call. A character
/// has at most one; its body is held as this state wants. It does not run, and lasts until it is cleared.
/// </summary>
public class AdditiveMovementState : CharacterMovementState
{
    public float delayedHealAmount;
    public float delayedHealDelay = 0.4f;

    /// <summary>The animator's layer.</summary>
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

    /// <summary>The weapon stays until the state is cleared.</summary>
    public override void ConsiderHidingWeapon(CharacterMovement character) { }

    public virtual void ClearState(CharacterMovement character)
    {
        if (showWeaponType != null) character.WeaponVisibility.HideWeapon(showWeaponType);
    }
}

namespace CornerOffice.States;

/// <summary>A slap turns the character around, and then the character turns back.</summary>
public sealed class SlappedMovementState : StunnedMovementState
{
    private const float SpinTime = 0.34f;
    private const float SturdyHealth = 3;

    /// <summary>
    /// How strongly the torso is turned to where the character faces, as long as the slap spins the body. Afterwards, the strength returns
    /// to <see cref="CharacterMovementState.facingDirectionM"/>.
    /// </summary>
    public float minFacingDirection;

    private bool _checkedCharacter;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        physics.SetFacingForceM(minFacingDirection);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time > SpinTime)
        {
            CatchFeet(character, physics);
            physics.SetFacingForceM(Mathf.Lerp(minFacingDirection, prefab!.facingDirectionM, (time - SpinTime) * 3));
        }
        base.RunState(character, input, physics, time);
    }

    /// <summary>Restores the balance of stronger characters.</summary>
    private void CatchFeet(CharacterMovement character, CharacterPhysics physics)
    {
        if (_checkedCharacter) return;
        _checkedCharacter = true;
        if (character.Health.MaxHealth > SturdyHealth && character.Health.IsAlive) physics.SetLegCorrection(true);
    }
}

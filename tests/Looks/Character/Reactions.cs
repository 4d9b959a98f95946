namespace CornerOffice.Looks;

/// <summary>Shows the movement states of a figure that has been hit, such as staggering, falling, dying and getting up.</summary>
internal sealed class Reactions : StateStrips
{
    protected override float Seconds => 1.8f;

    protected override IEnumerable<CharacterMovementState> States => Assets.All<CharacterMovementState>()
        .Where(state => state is GetUpMovementState
            or { takeFullControl: true, canThinkDuring: false, damageData: null, fullBodyAnimationState: not "Idle" });

    protected override void Begin(CharacterMovement figure, CharacterMovementState state)
    {
        if (state is DeathMovementState) figure.Health.TakeDamage(new(null, figure.Health.MaxHealth, DamageType.OutOfBounds, null));
        if (state is StunnedMovementState) figure.SetStunTime(1.2f);
        figure.PlayMovementState(state, true);
        figure.CharacterPhysics.AddForce(state.maintainHeights ? new(-2, 0) : new(-3, 2), ForceMode.VelocityChange);
    }
}

using CornerOffice.Character;
using CornerOffice.States;

namespace CornerOffice.Looks;

/// <summary>What befalls a figure: each is pushed as it would be by a blow, and stunned for a while.</summary>
internal sealed class Reactions : StateStrips
{
    protected override float Seconds => 1.6f;

    protected override IEnumerable<CharacterMovementState> States => Assets.All<CharacterMovementState>().Where(state => state
        is StunnedMovementState or StaggeredMovementState or FallingMovementState or ThrownMovementState or ChokingMovementState
        or DeathMovementState or FakeDeathMovementState);

    protected override void Begin(CharacterMovement figure, CharacterMovementState state)
    {
        var isFelled = state is FallingMovementState or DeathMovementState or FakeDeathMovementState;
        if (state is not ThrownMovementState) figure.SetStunTime(isFelled ? 0.8f : 1.2f);
        figure.PlayMovementState(state, true);
        figure.CharacterPhysics.AddForce(isFelled ? new(-3, 2) : new(-2, 0), ForceMode.VelocityChange);
    }
}

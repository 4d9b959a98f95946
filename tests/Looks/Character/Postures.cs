namespace CornerOffice.Looks;

/// <summary>
/// Shows postures, such as standing, running on the spot, jumping and rolling. The figures get no input, and stay in the state that they
/// were given.
/// </summary>
internal sealed class Postures : StateStrips
{
    protected override float Seconds => 0.8f;

    protected override IEnumerable<CharacterMovementState> States => Assets.All<CharacterMovementState>()
        .Where(state => state is { damageData: null, canThinkDuring: true }
            and not (AdditiveMovementState or FightingGameMovementState or SitOnChairMovementState or ClimbingMovementState)
            and not FaceHeadInDirectionMovementState);

    protected override void Begin(CharacterMovement figure, CharacterMovementState state)
    {
        base.Begin(figure, state);
        figure.CurrentMovementState!.takeFullControl = true;
    }
}

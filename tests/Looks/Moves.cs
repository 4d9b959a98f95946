using CornerOffice.States;


namespace CornerOffice.Looks;

/// <summary>
/// Every blow on the physical figure, a strip for each: ten heroes strike, each a moment earlier than the one to its left,
/// so that the strip shows one blow from the guard to standing again.
/// </summary>
internal sealed class Moves : StateStrips
{
    protected override float Seconds => 1;

    protected override IEnumerable<CharacterMovementState> States =>
        Assets.All<CharacterMovementState>().Where(state => state.canEndCombo && state.damageData != null);
}

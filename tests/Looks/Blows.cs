/*
 * Picks the states with damage data that can end a combo, in asset order; StateStrips drops those
 * that shoot.
 */
using CornerOffice.States;

namespace CornerOffice.Looks;

/// <summary>Every blow of a hero.</summary>
internal sealed class Blows : StateStrips
{
    protected override float Seconds => 0.72f;

    protected override IEnumerable<CharacterMovementState> States =>
        Assets.All<CharacterMovementState>().Where(state => state.canEndCombo && state.damageData != null);
}

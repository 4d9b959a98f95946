namespace CornerOffice.Looks;

/// <summary>Every blow, of heroes and of the staff.</summary>
internal sealed class Blows : StateStrips
{
    protected override float Seconds => 0.81f;

    protected override IEnumerable<CharacterMovementState> States =>
        Assets.All<CharacterMovementState>().Where(state => state.damageData != null);
}

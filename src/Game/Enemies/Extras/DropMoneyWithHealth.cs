namespace CornerOffice.Enemies;

/// <summary>Counts the cash that an enemy lets go of as it loses health.</summary>
public sealed class DropMoneyWithHealth : Behaviour
{
    private const float HeightAboveChest = 0.4f;

    [Authored] private int _dollarBills = 24;

    /// <summary>Without it, the bills leave above the chest.</summary>
    [Authored] private Transform? _dropFromTransform;

    private CharacterMovement _character = null!;

    /// <summary>Healing gives none back.</summary>
    public int DollarsHanded { get; private set; }

    protected override void OnBegin() => _character = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        var due = _dollarBills - DollarsHanded - Mathf.RoundToInt(_character.Health.NormalizedHealth * _dollarBills);
        if (due <= 0) return;
        DollarsHanded += due;
        var chest = _character.Spine2;
        var place = _dropFromTransform != null ? _dropFromTransform.Position : chest.Position + Vector3.Up * HeightAboveChest;
        EffectsController.MakeDollarBills(place, chest.Velocity, randomVelocity: 2, due);
    }

    public void SetDollarBillsOwned(int owned) => _dollarBills = owned;
}

namespace CornerOffice.Enemies;

/// <summary>
/// Counts the money that an enemy drops bit by bit as it loses health. No bills appear, because
/// <see cref="EffectsController.MakeDollarBills"/> has no effect.
/// </summary>
public sealed class DropMoneyWithHealth : Behaviour
{
    private const float HeightAboveChest = 0.4f;

    /// <summary>The number of bills that the enemy carries.</summary>
    [Authored] private int _dollarBills = 24;

    /// <summary>The point from which the bills fall. If it is not set, they fall from above the chest.</summary>
    [Authored] private Transform? _dropFromTransform;

    private CharacterMovement _character = null!;

    /// <summary>The number of bills that the enemy has dropped. Healing doesn't reduce it.</summary>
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

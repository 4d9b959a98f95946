namespace CornerOffice.Enemies;

/// <summary>Counts the cash that an enemy lets go of as it loses health.</summary>
public sealed class DropMoneyWithHealth : Behaviour
{
    [Authored] private int _dollarBills = 24;

    private Health _health = null!;

    /// <summary>Healing gives none back.</summary>
    public int DollarsHanded { get; private set; }

    protected override void OnBegin() => _health = RequireComponent<Health>();

    protected override void OnFrame() =>
        DollarsHanded = Math.Max(DollarsHanded, _dollarBills - Mathf.RoundToInt(_health.NormalizedHealth * _dollarBills));

    public void SetDollarBillsOwned(int owned) => _dollarBills = owned;
}

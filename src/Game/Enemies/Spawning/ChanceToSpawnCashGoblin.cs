namespace CornerOffice.Enemies;

/// <summary>Keeps its object only where an expansion is owned, and then only every fifth time that one is placed.</summary>
public sealed class ChanceToSpawnCashGoblin : Behaviour
{
    private const int PlacementsPerKept = 5;

    [Authored] private ExpansionData _requiredExpansion = null!;

    /// <summary>Otherwise it is only switched off.</summary>
    [Authored] private bool _destroyObject;

    /// <summary>How many were placed since the game was started.</summary>
    [PerRun] private static int _probability;

    protected override void OnCreate()
    {
        if (_requiredExpansion.IsOwned && _probability++ % PlacementsPerKept == 0) return;
        if (_destroyObject) Destroy(GameObject);
        else GameObject.SetActive(false);
    }
}

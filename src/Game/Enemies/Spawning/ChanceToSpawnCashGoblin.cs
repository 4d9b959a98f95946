namespace CornerOffice.Enemies;

/// <summary>Removes its object unless an expansion is owned. Even then, only one in five of these objects stays.</summary>
public sealed class ChanceToSpawnCashGoblin : Behaviour
{
    private const int PlacementsPerKept = 5;

    [Authored] private ExpansionData _requiredExpansion = null!;

    /// <summary>Whether the object is destroyed, and not only disabled.</summary>
    [Authored] private bool _destroyObject;

    /// <summary>How many of these objects were created since the game was started.</summary>
    [PerRun] private static int _probability;

    protected override void OnCreate()
    {
        if (_requiredExpansion.IsOwned && _probability++ % PlacementsPerKept == 0) return;
        if (_destroyObject) Destroy(GameObject);
        else GameObject.SetActive(false);
    }
}

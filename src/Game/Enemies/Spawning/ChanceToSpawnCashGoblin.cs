namespace CornerOffice.Enemies;

/// <summary>Removes its object unless an expansion is owned. Even then, only every fifth of these objects stays.</summary>
public sealed class ChanceToSpawnCashGoblin : Behaviour
{
    private const int PlacementsPerKept = 5;

    [Authored] private ExpansionData _requiredExpansion = null!;

    /// <summary>Whether the object is destroyed instead of only disabled.</summary>
    [Authored] private bool _destroyObject;

    /// <summary>
    /// A counter, not a probability: how many of these objects were created while the expansion was owned, since the game was started.
    /// </summary>
    [PerRun] private static int _probability;

    protected override void OnCreate()
    {
        if (_requiredExpansion.IsOwned && _probability++ % PlacementsPerKept == 0) return;
        if (_destroyObject) Destroy(GameObject);
        else GameObject.SetActive(false);
    }
}

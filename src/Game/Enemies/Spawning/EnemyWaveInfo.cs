namespace CornerOffice.Enemies;

/// <summary>A wave of enemies. Some of them always come, and a boss may follow. Fillers come whenever too few enemies are left.</summary>
public class EnemyWaveInfo : DataAsset
{
    /// <summary>The picture of the wave in the shop of a hostile takeover, where players buy waves.</summary>
    public Sprite? icon;
    [Authored, TextKey] private string _destription = "";

    /// <summary>The number of living enemies below which fillers come.</summary>
    public int minimumNumberOfEnemies;

    /// <summary>
    /// Seconds from the start of this wave until the next one, even if enemies are still alive. In a hostile takeover, the time that it
    /// takes to send this wave is added.
    /// </summary>
    public float timeUntilNextWave;

    /// <summary>
    /// This number minus <see cref="minimumNumberOfEnemies"/> is the size of a group of fillers. A group comes each time that too few
    /// enemies are left. In a hostile takeover, exactly this number of fillers comes with the wave.
    /// </summary>
    public int maxNumberOfFillerEnemies;
    public int numberOfGuaranteedEnemies;
    [Template] public Unit? guaranteedEnemies;

    /// <summary>The templates of the fillers, used one after the other.</summary>
    [Template] public Unit[] fillerEnemies = [];

    /// <summary>The boss, who comes after the guaranteed enemies. If there is one, no exit opens after the wave.</summary>
    [Template] public Unit? bossUnit;

    /// <summary>Seconds between two enemies.</summary>
    public float spawnRate = 0.5f;

    /// <summary>The price of the wave in the shop of a hostile takeover, in thousands.</summary>
    public int cost;

    public string Description => new LocalisedString { key = _destription }.Localise(allowEmptyString: true);

    protected override IEnumerable<string> FindFaults()
    {
        if (numberOfGuaranteedEnemies > 0 && guaranteedEnemies == null) yield return $"{Name} has no guaranteedEnemies to send";
        var sendsFillers = minimumNumberOfEnemies > 0 || maxNumberOfFillerEnemies > 0;
        if (sendsFillers && fillerEnemies.Length == 0) yield return $"{Name} has no fillerEnemies to send";
    }
}

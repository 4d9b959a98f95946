namespace CornerOffice.Enemies;

/// <summary>A wave of enemies: some who come for certain, perhaps a boss, and fillers who keep the room from emptying.</summary>
public class EnemyWaveInfo : DataAsset
{
    /// <summary>Its picture in a shop.</summary>
    public Sprite? icon;
    [Authored, TextKey] private string _destription = "";

    /// <summary>Fillers are sent whenever fewer than this are alive.</summary>
    public int minimumNumberOfEnemies;

    /// <summary>Seconds, whether or not its enemies are dead by then.</summary>
    public float timeUntilNextWave;

    /// <summary>A batch of fillers is this many, less the minimum.</summary>
    public int maxNumberOfFillerEnemies;
    public int numberOfGuaranteedEnemies;
    [Template] public Unit? guaranteedEnemies;

    /// <summary>Taken in turn.</summary>
    [Template] public Unit[] fillerEnemies = [];

    /// <summary>Follows the guaranteed enemies. No exit opens after it.</summary>
    [Template] public Unit? bossUnit;

    /// <summary>Seconds between two enemies.</summary>
    public float spawnRate = 0.5f;

    /// <summary>Its price in a shop.</summary>
    public int cost;

    public string Description => new LocalisedString { key = _destription }.Localise(allowEmptyString: true);

    protected override IEnumerable<string> FindFaults()
    {
        if (numberOfGuaranteedEnemies > 0 && guaranteedEnemies == null) yield return $"{Name} has no guaranteedEnemies to send";
        var sendsFillers = minimumNumberOfEnemies > 0 || maxNumberOfFillerEnemies > 0;
        if (sendsFillers && fillerEnemies.Length == 0) yield return $"{Name} has no fillerEnemies to send";
    }
}

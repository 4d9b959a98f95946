namespace CornerOffice.Units;

/// <summary>Holds the lists of all living and dead units of a level, and finds units in them.</summary>
public sealed partial class UnitManager : SingletonBehaviour<UnitManager>
{
    /// <summary>An object that is hidden for the first second.</summary>
    public GameObject? A;

    private readonly List<Unit> _allUnits = [];
    private readonly List<Unit> _allHeroes = [];
    private readonly List<Unit> _allEnemies = [];
    private readonly List<Unit> _allCorpses = [];
    private readonly Dictionary<Player, Unit> _playerCorpses = [];

    /// <summary>The number of living enemies. Some doors and elevators become exits once it is 0.</summary>
    public int NoOfEnemies => _allEnemies.Count;

    protected override void OnBegin()
    {
        if (A == null) return;
        A.SetActive(false);
        this.InvokeDelayed(1, SA);
    }

    public void SA() => A.OrNull()?.SetActive(true);

    /// <summary>Adds a unit to the lists. It is listed under its own side, not under a side to which it belongs for a while.</summary>
    public void RegisterUnit(Unit unit)
    {
        _allUnits.Add(unit);
        File(unit);
    }

    public void RemoveUnit(Unit unit)
    {
        _allUnits.Remove(unit);
        _allEnemies.Remove(unit);
        _allHeroes.Remove(unit);
    }

    /// <summary>
    /// Lists a unit anew after it has changed sides for good. A helper who joins the heroes isn't listed as a hero, since cameras and
    /// traps follow the listed heroes.
    /// </summary>
    public void FileAnew(Unit unit)
    {
        if (!_allUnits.Contains(unit)) return;
        _allEnemies.Remove(unit);
        _allHeroes.Remove(unit);
        if (unit.OriginalFaction != FactionType.Hero || unit.Hero != null) File(unit);
    }

    /// <summary>The living units of all sides. Use a copy in code that may kill them, since that changes the list.</summary>
    public List<Unit> LivingUnits => _allUnits;

    public List<Unit> Corpses => _allCorpses;

    /// <summary>Adds a unit to the dead. A unit that was alive must first leave the other lists, through <c>RemoveUnit</c>.</summary>
    public void AddCorpse(Unit unit)
    {
        _allUnits.Remove(unit);
        _allCorpses.Add(unit);
        if (unit.ControllingPlayer != null) _playerCorpses[unit.ControllingPlayer] = unit;
    }

    public void RemoveCorpse(Unit unit) => _allCorpses.Remove(unit);

    /// <summary>Returns the last body that a player left behind, or null.</summary>
    public Unit? GetPlayerCorpse(Player player) => _playerCorpses.GetValueOrDefault(player);

    /// <summary>Destroys all dead bodies.</summary>
    public void ClearCorpses()
    {
        var removed = 0;
        foreach (var corpse in _allCorpses)
        {
            if (corpse.Health.IsAlive) continue;
            Destroy(corpse.GameObject);
            removed++;
        }
        Log.Info($"corpsesRemoved {removed}");
    }

    /// <summary>
    /// Returns whether one side attacks the other. Enemies fight heroes and neutrals, who leave each other alone. Units without a side
    /// attack nobody, but all others attack them. With friendly fire, everybody attacks everybody.
    /// </summary>
    public static bool IsEnemy(FactionType thisFaction, FactionType otherFaction)
    {
        if (LevelManager.FriendlyFire) return true;
        if (thisFaction == FactionType.None || thisFaction == otherFaction) return false;
        return otherFaction == FactionType.None || thisFaction == FactionType.Enemy || otherFaction == FactionType.Enemy;
    }

    /// <summary>
    /// Returns whether one side helps the other. Neutrals help every side. Enemies help each other and neutrals, although they also
    /// attack neutrals. Heroes, and units without a side, help only their own kind.
    /// </summary>
    public static bool IsAlly(FactionType thisFaction, FactionType otherFaction) => thisFaction switch
    {
        FactionType.Neutral => otherFaction != FactionType.None,
        FactionType.Enemy => otherFaction is FactionType.Neutral or FactionType.Enemy,
        _ => otherFaction == thisFaction,
    };

    private void File(Unit unit)
    {
        if (unit.OriginalFaction == FactionType.Enemy) _allEnemies.Add(unit);
        if (unit.OriginalFaction != FactionType.Hero) return;
        _allHeroes.Add(unit);
        _highestHero = _allHeroes[0];
    }
}

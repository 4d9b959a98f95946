namespace CornerOffice.Units;

/// <summary>Knows all characters of a level, the living and the dead, and answers who is where.</summary>
public sealed partial class UnitManager : SingletonBehaviour<UnitManager>
{
    /// <summary>Hidden for the first second.</summary>
    public GameObject? A;

    private readonly List<Unit> _allUnits = [];
    private readonly List<Unit> _allHeroes = [];
    private readonly List<Unit> _allEnemies = [];
    private readonly List<Unit> _allCorpses = [];
    private readonly Dictionary<Player, Unit> _playerCorpses = [];

    /// <summary>How many enemies live; doors and lifts wait for it.</summary>
    public int NoOfEnemies => _allEnemies.Count;

    protected override void OnBegin()
    {
        if (A == null) return;
        A.SetActive(false);
        this.InvokeDelayed(1, SA);
    }

    public void SA() => A.OrNull()?.SetActive(true);

    /// <summary>Files a unit under the side that is its own, not one that it serves for a while.</summary>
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

    /// <summary>After a unit has changed sides for good. A helper is no hero for cameras and traps to follow.</summary>
    public void FileAnew(Unit unit)
    {
        if (!_allUnits.Contains(unit)) return;
        _allEnemies.Remove(unit);
        _allHeroes.Remove(unit);
        if (unit.OriginalFaction != FactionType.Hero || unit.Hero != null) File(unit);
    }

    public List<Unit> Corpses => _allCorpses;

    /// <summary>Moves a unit from the living to the dead.</summary>
    public void AddCorpse(Unit unit)
    {
        _allUnits.Remove(unit);
        _allCorpses.Add(unit);
        if (unit.ControllingPlayer != null) _playerCorpses[unit.ControllingPlayer] = unit;
    }

    public void RemoveCorpse(Unit unit) => _allCorpses.Remove(unit);

    /// <summary>The last body that a player left behind.</summary>
    public Unit? GetPlayerCorpse(Player player) => _playerCorpses.GetValueOrDefault(player);

    /// <summary>Takes all dead bodies away.</summary>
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

    /// <summary>Whether one side fights the other. Nobody is fought by those who have no side.</summary>
    public static bool IsEnemy(FactionType thisFaction, FactionType otherFaction)
    {
        if (LevelManager.FriendlyFire) return true;
        if (thisFaction == FactionType.None || thisFaction == otherFaction) return false;
        return otherFaction == FactionType.None || thisFaction == FactionType.Enemy || otherFaction == FactionType.Enemy;
    }

    /// <summary>Whether one side helps the other. Those without interests help everybody; heroes only each other.</summary>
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

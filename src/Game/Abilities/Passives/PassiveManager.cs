namespace CornerOffice.Abilities;

/// <summary>Answers what the passives of the heroes change, and does what they do.</summary>
public sealed partial class PassiveManager : SingletonBehaviour<PassiveManager>
{
    private const int FloorsBetweenExtraEnemies = 3;

    private static readonly PassiveManager _absent = CreateDetached<PassiveManager>();
    private static readonly List<PassiveData> _noPassives = [];

    // The cellar's storeys have negative numbers.
    private int _highestExtraEnemyFloor = int.MinValue;
    private int _highestIgnoreDamageFloor = int.MinValue;

    /// <summary>The scene's manager; where it has none, one that answers that nobody has a passive, and changes nothing.</summary>
    public static PassiveManager Current => HasInstance ? Instance : _absent;

    private bool IsAbsent => ReferenceEquals(this, _absent);

    // Of the hero's own player.
    public bool HasNinjaRun(Hero? hero) => Has(hero, static passive => passive.ninjaRun);
    public bool HasDrunkenMaster(Hero? hero) => Has(hero, static passive => passive.drunkenMaster);
    public bool HasCaffeineHigh(Hero? hero) => Has(hero, static passive => passive.caffeineHigh) && IsHigh(hero);
    public bool HasFireSpreading(Hero? hero) => Has(hero, static passive => passive.spreadFire);
    public bool HasBigHead(Hero? hero) => Has(hero, static passive => passive.bigHead);
    public bool IgnoreDamageWhenIdle(Hero? hero) => Has(hero, static passive => passive.ignoreAllDamageWhenIdle);
    public bool HasLoudMouth(Hero? hero) => Has(hero, static passive => passive.loudMouth);
    public bool IsRockHard(Hero? hero) => Has(hero, static passive => passive.rockHard);
    public bool ReduceDamage(Hero? hero) => Has(hero, static passive => passive.reduceDamage > 0);
    public bool EnemiesStickToWalls(Hero? hero) => Has(hero, static passive => passive.enemiesStickToWalls);
    public bool DoesHeroSmellBad(Hero? hero) => Has(hero, static passive => passive.bodyOdour);
    public bool CanMissOneMove(Hero? hero) => Has(hero, static passive => passive.canMissAttackWithoutBreakingCombo);
    public bool IsPacifist(Hero? hero) => Has(hero, static passive => passive.pacifist);
    public bool HasGroinVampirePassive(Hero? hero) => Has(hero, static passive => passive.stealHealthGroin > 0);

    // Of any player.
    public bool AlreadyHasPassive(PassiveData otherPassive) => AnybodyHas(passive => passive == otherPassive);
    public bool HasMoreEnemiesXZ() => AnybodyHas(static passive => passive.moreEnemies);
    public bool HasBasicTraining() => AnybodyHas(static passive => passive.basicTraining);
    public bool HasFaultyWiring() => AnybodyHas(static passive => passive.faultyWiring);
    public bool IsAScrounger() => AnybodyHas(static passive => passive.scrounger);
    public bool ScreamingCorpses() => AnybodyHas(static passive => passive.screamingCorpses);
    public bool AreOdoursToxic(Hero? hero) => AnybodyHas(static passive => passive.toxicOdours);
    public bool CanCorpsesFart() => AnybodyHas(static passive => passive.corpsesCanFart);
    public bool EnemiesAreClumsy() => AnybodyHas(static passive => passive.clumsyEnemies);

    public bool HasExtraElectricDamageDataWhenHigh() =>
        AnybodyHas(static passive => passive.extraDamageDataWhenHigh is { damageType: DamageType.Electric });

    /// <summary>Whether more enemies come to the hero's storey, for any player's passive: at most once in three storeys.</summary>
    public bool HasMoreEnemies(Hero? hero)
    {
        if (hero == null || !AnybodyHas(static passive => passive.moreEnemies)) return false;
        if (hero.Unit.Floor < _highestExtraEnemyFloor + FloorsBetweenExtraEnemies) return false;
        _highestExtraEnemyFloor = hero.Unit.Floor;
        return true;
    }

    /// <summary>True once on each higher storey, for all heroes together.</summary>
    public bool CanIgnoreDamage(Hero? hero)
    {
        if (!Has(hero, static passive => passive.ignoreFirstDamageOnFloor) || hero!.Unit.Floor <= _highestIgnoreDamageFloor) return false;
        _highestIgnoreDamageFloor = hero.Unit.Floor;
        RemarkOnHit(hero, static passive => passive.ignoreFirstDamageOnFloor);
        return true;
    }

    /// <summary>What each hit does besides; null if that is nothing, or unless the next hit counts double.</summary>
    public List<DamageData>? GetExtraDamageDataWhenHigh(Hero? hero) =>
        IsHigh(hero) ? Collect(hero, static passive => passive.extraDamageDataWhenHigh) : null;

    /// <summary>What carries a hit on to others; null if nothing does.</summary>
    public List<ChainedDamageEffect>? ChainedDamageSpawned(Hero? hero) =>
        Collect(hero, static passive => passive.chainDamageEffectCaused);

    /// <summary>How good the hero is at taking credit for hits, 0 to 3.</summary>
    public int HowMuchCreditIsTaken(Hero? hero)
    {
        var highest = 0;
        foreach (var passive in PassivesOf(hero)) highest = Math.Max(highest, passive.creditTakerLevel);
        return highest;
    }

    /// <summary>In seconds of stun.</summary>
    public float ExtraGroinPain(Hero? hero) => Sum(hero, static passive => passive.groinPainTime);

    public int ExtraAmmo(Hero? hero) => (int)Sum(hero, static passive => passive.increaseAmmoSupply);

    public int ExtraDamage(DamageSourceType sourceType, Hero? hero) => sourceType switch
    {
        DamageSourceType.Arm => (int)Sum(hero, static passive => passive.increasePunchDamage),
        DamageSourceType.Leg => (int)Sum(hero, static passive => passive.increaseKickDamage),
        DamageSourceType.Head => (int)Sum(hero, static passive => passive.increaseHeadDamage),
        _ => 0,
    };

    /// <summary>Null for every hero where the scene has no manager.</summary>
    private PlayerAbilities? LoadoutOf(Hero? hero) => IsAbsent || hero == null ? null : hero.Unit.ControllingPlayer?.Abilities;

    private List<PassiveData> PassivesOf(Hero? hero) => LoadoutOf(hero)?.Passives ?? _noPassives;
    private bool Has(Hero? hero, Predicate<PassiveData> fits) => PassivesOf(hero).Exists(fits);
    private bool IsHigh(Hero? hero) => LoadoutOf(hero)?.ComboCounter is { IsNextHitDouble: true };

    private bool AnybodyHas(Predicate<PassiveData> fits)
    {
        if (IsAbsent) return false;
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Abilities.Passives.Exists(fits)) return true;
        return false;
    }

    private float Sum(Hero? hero, Func<PassiveData, float> amountOf)
    {
        var sum = 0f;
        foreach (var passive in PassivesOf(hero)) sum += amountOf(passive);
        return sum;
    }

    /// <summary>Null without any: callers then do what they do for everybody.</summary>
    private List<T>? Collect<T>(Hero? hero, Func<PassiveData, T?> partOf) where T : class
    {
        var parts = PassivesOf(hero).Select(partOf).OfType<T>().ToList();
        return parts.Count > 0 ? parts : null;
    }
}

namespace CornerOffice.Abilities;

/// <summary>Tells what the passives of the players change, and performs their actions.</summary>
public sealed partial class PassiveManager : SingletonBehaviour<PassiveManager>
{
    private const int FloorsBetweenExtraEnemies = 3;

    private static readonly PassiveManager _absent = CreateDetached<PassiveManager>();
    private static readonly List<PassiveData> _noPassives = [];

    // Floors of the cellar have negative numbers.
    private int _highestExtraEnemyFloor = int.MinValue;
    private int _highestIgnoreDamageFloor = int.MinValue;

    /// <summary>
    /// The manager of the scene. If the scene has none, it is a manager for which nobody has a passive, and which changes nothing.
    /// </summary>
    public static PassiveManager Current => HasInstance ? Instance : _absent;

    private bool IsAbsent => ReferenceEquals(this, _absent);

    // These ask for the passives of the hero's own player.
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

    // These ask for the passives of all players.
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

    /// <summary>
    /// Returns whether more enemies come to the hero's storey, because any player has the passive for it. After it has returned true, it
    /// returns false until a hero is three storeys higher.
    /// </summary>
    public bool HasMoreEnemies(Hero? hero)
    {
        if (hero == null || !AnybodyHas(static passive => passive.moreEnemies)) return false;
        if (hero.Unit.Floor < _highestExtraEnemyFloor + FloorsBetweenExtraEnemies) return false;
        _highestExtraEnemyFloor = hero.Unit.Floor;
        return true;
    }

    /// <summary>
    /// Returns whether the hero ignores a hit, because it is the first on this storey. All heroes together ignore one hit on each storey,
    /// and none on storeys below the last one where they did.
    /// </summary>
    public bool CanIgnoreDamage(Hero? hero)
    {
        if (!Has(hero, static passive => passive.ignoreFirstDamageOnFloor) || hero!.Unit.Floor <= _highestIgnoreDamageFloor) return false;
        _highestIgnoreDamageFloor = hero.Unit.Floor;
        RemarkOnHit(hero, static passive => passive.ignoreFirstDamageOnFloor);
        return true;
    }

    /// <summary>
    /// Returns the additional damage of an attack that begins now, or null if there is none. Passives only add it while the hero's next
    /// hit counts double.
    /// </summary>
    public List<DamageData>? GetExtraDamageDataWhenHigh(Hero? hero) =>
        IsHigh(hero) ? Collect(hero, static passive => passive.extraDamageDataWhenHigh) : null;

    /// <summary>Returns the effects that pass a hit on to other victims, or null if there are none.</summary>
    public List<ChainedDamageEffect>? ChainedDamageSpawned(Hero? hero) =>
        Collect(hero, static passive => passive.chainDamageEffectCaused);

    /// <summary>Returns a level from 0 to 3 for the chance that a hit heals the hero instead of hurting. 0 means never.</summary>
    public int HowMuchCreditIsTaken(Hero? hero)
    {
        var highest = 0;
        foreach (var passive in PassivesOf(hero)) highest = Math.Max(highest, passive.creditTakerLevel);
        return highest;
    }

    /// <summary>Returns the additional seconds for which the hero's hits in the groin stun the victim.</summary>
    public float ExtraGroinPain(Hero? hero) => Sum(hero, static passive => passive.groinPainTime);

    public int ExtraAmmo(Hero? hero) => (int)Sum(hero, static passive => passive.increaseAmmoSupply);

    public int ExtraDamage(DamageSourceType sourceType, Hero? hero) => sourceType switch
    {
        DamageSourceType.Arm => (int)Sum(hero, static passive => passive.increasePunchDamage),
        DamageSourceType.Leg => (int)Sum(hero, static passive => passive.increaseKickDamage),
        DamageSourceType.Head => (int)Sum(hero, static passive => passive.increaseHeadDamage),
        _ => 0,
    };

    /// <summary>Returns the abilities of the hero's player, or null if the hero has no player or the scene has no manager.</summary>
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

    /// <summary>Returns what <paramref name="partOf"/> finds in the hero's passives, or null if it finds nothing.</summary>
    private List<T>? Collect<T>(Hero? hero, Func<PassiveData, T?> partOf) where T : class
    {
        var parts = PassivesOf(hero).Select(partOf).OfType<T>().ToList();
        return parts.Count > 0 ? parts : null;
    }
}

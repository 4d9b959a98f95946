namespace CornerOffice.Abilities;

/// <summary>Answers what the passive abilities of the heroes change.</summary>
public sealed class PassiveManager : SingletonBehaviour<PassiveManager>
{
    private static readonly PassiveManager _absent = CreateDetached<PassiveManager>();

    /// <summary>The scene's manager; where it has none, one that answers that nobody has a passive.</summary>
    public static PassiveManager Current => HasInstance ? Instance : _absent;

    public bool AreOdoursToxic(Hero? hero) => false;
    public bool HasBigHead(Hero? hero) => false;

    /// <summary>The hero is full of coffee and has more than that in its blood.</summary>
    public bool HasCaffeineHigh(Hero? hero) => false;

    public bool HasDrunkenMaster(Hero? hero) => false;
    public bool IsRockHard(Hero? hero) => false;

    /// <summary>Whether hits of more than 1 lose 1.</summary>
    public bool ReduceDamage(Hero? hero) => false;

    /// <summary>The first hit on each higher floor.</summary>
    public bool CanIgnoreDamage(Hero? hero) => false;

    public bool CanIgnoreHit => false;
    public void SetCanIgnoreHit(Unit unit, bool canIgnore) { }

    /// <summary>How good the hero is at taking credit for hits, 0 to 3.</summary>
    public int HowMuchCreditIsTaken(Hero? hero) => 0;

    /// <summary>What each hit does besides, while hits count double.</summary>
    public List<DamageData>? GetExtraDamageDataWhenHigh(Hero? hero) => null;

    /// <summary>Heals the hero for a kill.</summary>
    public void VampirePassive(Hero hero) { }

    public void ConsiderSpawningLuckyBullet(Vector3 position, Hero hero) { }
    public void ConsiderSpawningLuckyRocket(Unit target) { }

    /// <summary>What falls and knocks cost more.</summary>
    public int GetExtraFallDamage() => 0;

    /// <summary>Heroes land on their feet.</summary>
    public bool StopFallingDamage => false;

    public bool DoesHeroSmellBad(Hero? hero) => false;
    public bool IsPacifist(Hero? hero) => false;
    public bool IgnoreDamageWhenIdle(Hero? hero) => false;
    public bool CanMissOneMove(Hero? hero) => false;
    public bool HasGroinVampirePassive(Hero? hero) => false;
    public bool EnemiesStickToWalls(Hero? hero) => false;

    /// <summary>In seconds of stun.</summary>
    public float ExtraGroinPain(Hero? hero) => 0;

    /// <summary>Heals the hero for a groin that it hit.</summary>
    public void GroinVampirePassive(Hero? hero) { }

    /// <summary>What carries an electric hit on to others.</summary>
    public List<ChainedDamageEffect>? ChainedDamageSpawned(Hero? hero) => null;

    // Of any player.
    public float ExtraCollectionRange => 0;
    public bool EnemiesAreClumsy() => false;
    public bool CanCorpsesFart() => false;
    public bool ScreamingCorpses() => false;
}

namespace CornerOffice.Abilities;

/// <summary>Answers what the passive abilities of the heroes change. Ask <c>HasInstance</c> first: without it nobody has any.</summary>
public abstract class PassiveManager : SingletonBehaviour<PassiveManager>
{
    public abstract bool AreOdoursToxic(Hero? hero);
    public abstract bool HasBigHead(Hero? hero);

    /// <summary>The hero is full of coffee and has more than that in its blood.</summary>
    public abstract bool HasCaffeineHigh(Hero? hero);

    public abstract bool HasDrunkenMaster(Hero? hero);
    public abstract bool IsRockHard(Hero? hero);

    /// <summary>Whether hits of more than 1 lose 1.</summary>
    public abstract bool ReduceDamage(Hero? hero);

    /// <summary>The first hit on each higher floor.</summary>
    public abstract bool CanIgnoreDamage(Hero? hero);

    public abstract bool CanIgnoreHit();
    public abstract void SetCanIgnoreHit(Unit unit, bool canIgnore);

    /// <summary>How good the hero is at taking credit for hits, 0 to 3.</summary>
    public abstract int HowMuchCreditIsTaken(Hero? hero);

    /// <summary>What each hit does besides, while hits count double.</summary>
    public abstract List<DamageData>? GetExtraDamageDataWhenHigh(Hero? hero);

    /// <summary>Heals the hero for a kill.</summary>
    public abstract void VampirePassive(Hero hero);

    public abstract void ConsiderSpawningLuckyBullet(Vector3 position, Hero hero);
    public abstract void ConsiderSpawningLuckyRocket(Unit target);

    /// <summary>What falls and knocks cost more.</summary>
    public abstract int ExtraPainAmount { get; }

    /// <summary>Heroes land on their feet.</summary>
    public abstract bool StopFallingDamage { get; }

    public abstract bool DoesHeroSmellBad(Hero? hero);
    public abstract bool IsPacifist(Hero? hero);
    public abstract bool IgnoreDamageWhenIdle(Hero? hero);
    public abstract bool CanMissOneMove(Hero? hero);
    public abstract bool HasGroinVampirePassive(Hero? hero);
    public abstract bool EnemiesStickToWalls(Hero? hero);

    /// <summary>In seconds of stun.</summary>
    public abstract float ExtraGroinPain(Hero? hero);

    /// <summary>Heals the hero for a groin that it hit.</summary>
    public abstract void GroinVampirePassive(Hero? hero);

    /// <summary>What carries an electric hit on to others.</summary>
    public abstract List<ChainedDamageEffect>? ChainedDamageSpawned(Hero? hero);

    // Of any player.
    public abstract bool EnemiesAreClumsy();
    public abstract bool CanCorpsesFart();
    public abstract bool ScreamingCorpses();
}

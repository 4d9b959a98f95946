namespace CornerOffice.Abilities;

/// <summary>Answers what the passive abilities of the heroes change. Ask <c>HasInstance</c> first: without it nobody has any.</summary>
public sealed class PassiveManager : SingletonBehaviour<PassiveManager>
{
    public bool AreOdoursToxic(Hero? hero) => throw new NotImplementedException();
    public bool HasBigHead(Hero? hero) => throw new NotImplementedException();

    /// <summary>The hero is full of coffee and has more than that in its blood.</summary>
    public bool HasCaffeineHigh(Hero? hero) => throw new NotImplementedException();

    public bool HasDrunkenMaster(Hero? hero) => throw new NotImplementedException();
    public bool IsRockHard(Hero? hero) => throw new NotImplementedException();

    /// <summary>Whether hits of more than 1 lose 1.</summary>
    public bool ReduceDamage(Hero? hero) => throw new NotImplementedException();

    /// <summary>The first hit on each higher floor.</summary>
    public bool CanIgnoreDamage(Hero? hero) => throw new NotImplementedException();

    public bool CanIgnoreHit() => throw new NotImplementedException();
    public void SetCanIgnoreHit(Unit unit, bool canIgnore) => throw new NotImplementedException();

    /// <summary>How good the hero is at taking credit for hits, 0 to 3.</summary>
    public int HowMuchCreditIsTaken(Hero? hero) => throw new NotImplementedException();

    /// <summary>What each hit does besides, while hits count double.</summary>
    public List<DamageData>? GetExtraDamageDataWhenHigh(Hero? hero) => throw new NotImplementedException();

    /// <summary>Heals the hero for a kill.</summary>
    public void VampirePassive(Hero hero) => throw new NotImplementedException();

    public void ConsiderSpawningLuckyBullet(Vector3 position, Hero hero) => throw new NotImplementedException();
    public void ConsiderSpawningLuckyRocket(Unit target) => throw new NotImplementedException();

    /// <summary>What falls and knocks cost more.</summary>
    public int ExtraPainAmount => throw new NotImplementedException();

    /// <summary>Heroes land on their feet.</summary>
    public bool StopFallingDamage => throw new NotImplementedException();

    public bool DoesHeroSmellBad(Hero? hero) => throw new NotImplementedException();
    public bool IsPacifist(Hero? hero) => throw new NotImplementedException();
    public bool IgnoreDamageWhenIdle(Hero? hero) => throw new NotImplementedException();
    public bool CanMissOneMove(Hero? hero) => throw new NotImplementedException();
    public bool HasGroinVampirePassive(Hero? hero) => throw new NotImplementedException();
    public bool EnemiesStickToWalls(Hero? hero) => throw new NotImplementedException();

    /// <summary>In seconds of stun.</summary>
    public float ExtraGroinPain(Hero? hero) => throw new NotImplementedException();

    /// <summary>Heals the hero for a groin that it hit.</summary>
    public void GroinVampirePassive(Hero? hero) => throw new NotImplementedException();

    /// <summary>What carries an electric hit on to others.</summary>
    public List<ChainedDamageEffect>? ChainedDamageSpawned(Hero? hero) => throw new NotImplementedException();

    // Of any player.
    public bool EnemiesAreClumsy() => throw new NotImplementedException();
    public bool CanCorpsesFart() => throw new NotImplementedException();
    public bool ScreamingCorpses() => throw new NotImplementedException();
}

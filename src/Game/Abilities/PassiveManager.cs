namespace CornerOffice.Abilities;

/// <summary>Answers what the passive abilities of the heroes change. Ask <c>HasInstance</c> first: without it nobody has any.</summary>
public sealed class PassiveManager : SingletonBehaviour<PassiveManager>
{
    public bool AreOdoursToxic(Hero? hero) => throw new NotImplementedException();
    public bool HasBigHead(Hero? hero) => throw new NotImplementedException();
    public bool DoesHeroSmellBad(Hero? hero) => throw new NotImplementedException();
    public bool IsPacifist(Hero? hero) => throw new NotImplementedException();
    public bool IgnoreDamageWhenIdle(Hero? hero) => throw new NotImplementedException();
    public bool CanMissOneMove(Hero? hero) => throw new NotImplementedException();
    public bool HasGroinVampirePassive(Hero? hero) => throw new NotImplementedException();
    public bool EnemiesStickToWalls(Hero? hero) => throw new NotImplementedException();

    /// <summary>Of any player.</summary>
    public bool EnemiesAreClumsy() => throw new NotImplementedException();

    /// <inheritdoc cref="EnemiesAreClumsy"/>
    public bool ScreamingCorpses() => throw new NotImplementedException();

    /// <inheritdoc cref="EnemiesAreClumsy"/>
    public bool CanCorpsesFart() => throw new NotImplementedException();

    /// <summary>In seconds of stun.</summary>
    public float ExtraGroinPain(Hero? hero) => throw new NotImplementedException();

    /// <summary>Heals the hero for a groin that it hit.</summary>
    public void GroinVampirePassive(Hero? hero) => throw new NotImplementedException();

    /// <summary>What carries an electric hit on to others.</summary>
    public List<ChainedDamageEffect>? ChainedDamageSpawned(Hero? hero) => throw new NotImplementedException();
}

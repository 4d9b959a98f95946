namespace CornerOffice.Abilities;

/// <summary>Decides which passives are useful, given the moves that the heroes have.</summary>
public static class PassiveFitness
{
    private const int FewestCandidatesWithoutMoreEnemies = 3;

    private static MoveManager Moves => MoveManager.Instance;
    private static PassiveManager Passives => PassiveManager.Current;

    /// <summary>
    /// Removes passives that are of no use to at least one hero. If <paramref name="favourClumsyEnemies"/> is set, the entries that make
    /// enemies clumsy are doubled once for each hero, so that they are drawn more often.
    /// </summary>
    public static void RemoveUseless(List<PassiveData> candidates, int rerollsLeft, bool favourClumsyEnemies)
    {
        candidates.RemoveAll(passive => IsUselessToAll(passive) || (passive.reRollsHeal && rerollsLeft <= 1));
        foreach (var hero in PlayerManager.GetAllPlayerHeros())
        {
            candidates.RemoveAll(passive => IsUselessTo(hero, passive));
            if (favourClumsyEnemies) candidates.AddRange(candidates.FindAll(static passive => passive.clumsyEnemies));
        }

        // Passives that bring more enemies suit ego moves, such as shouts. Without such a move, they stay only if few candidates are left.
        if (candidates.Count > FewestCandidatesWithoutMoreEnemies && !Moves.HasEgoMove())
            candidates.RemoveAll(static passive => passive.moreEnemies);
    }

    private static bool IsUselessToAll(PassiveData passive) =>
        (passive.luckyBullet && !Moves.HasGuns(2))
        || (passive.increaseAmmoSupply > 0 && !Moves.HasMovesNeedingAmmo(3))
        || ((passive.groinPainTime > 0 || passive.stealHealthGroin > 0) && !Moves.HasGroinKick(1))
        || (passive.bodyOdour && !Moves.HasAnyGrossMove())
        || ((passive.enemiesStickToWalls || passive.faultyWiring) && !Moves.HasAnyToolMove())
        || (passive.chainDamageEffectCaused != null && !Moves.HasTaserMove() && !Passives.HasExtraElectricDamageDataWhenHigh())
        || (passive.corpsesCanFart && !Moves.HasFart())
        || ((passive.caffeineHigh || passive.extraDamageDataWhenHigh is not null) && !Moves.HasCaffeine())
        || (passive.spreadFire && !Moves.HasFireMove())
        || (passive.loudMouth && !Moves.HasVocalAttack())
        || (passive.increaseKickDamage > 0 && !Moves.HasKicks(2))
        || (passive.increasePunchDamage > 0 && !Moves.HasPunches(2))
        || (passive.increaseHeadDamage > 0 && !Moves.HasHeadButts(1))
        || (passive.creditTaker && !Moves.HasDelegatorMove());

    private static bool IsUselessTo(Hero hero, PassiveData passive) =>
        (passive.clumsyEnemies && !Moves.HasDodge() && !Moves.HasAnyGrossMove() && !Passives.HasDrunkenMaster(hero))
        || (passive.toxicOdours && !(Moves.HasFart() && Passives.DoesHeroSmellBad(hero)))
        || (passive.fartsCanExplode && !(Moves.HasFart() && (Moves.HasFireMove() || Moves.HasFireDamage())))
        || (passive.scrounger && !Moves.AlreadyHasReload() && Passives.ExtraAmmo(hero) == 0)
        || (passive.drunkenMaster && Passives.CanMissOneMove(hero))
        || (passive.canMissAttackWithoutBreakingCombo && Passives.HasDrunkenMaster(hero))
        || (passive.rockHard && !Moves.HasFlexMove() && !Passives.IgnoreDamageWhenIdle(hero));
}

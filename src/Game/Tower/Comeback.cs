namespace CornerOffice.Tower;

/// <summary>How fit the fallen are on the next floor, whichever way the others went up.</summary>
internal static class Comeback
{
    /// <summary>Whoever carried them arrives with no less, or it would pay to fall.</summary>
    private const float HealthAfterFall = 0.5f;

    /// <summary>In a party of four, half the health is gone with one blow.</summary>
    private const float SafeSeconds = 2.5f;

    /// <summary>For players who have just been given their new heroes.</summary>
    public static void Settle(List<Player> returned)
    {
        foreach (var player in returned)
        {
            var hero = player.VontelHero!.Movement;
            hero.Health.SetCurrentHealth(hero.Health.MaxHealth * HealthAfterFall);
            hero.Health.SetInvulnerable(SafeSeconds);
            hero.PlayIdleState(forced: true);
        }
        foreach (var hero in UnitManager.Instance.LivingHeroes) hero.Health.HealUpTo(HealthAfterFall);
    }
}

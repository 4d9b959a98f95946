namespace CornerOffice.Tower;

/// <summary>How fit the fallen are on the next floor, whichever way the others went up.</summary>
internal static class Comeback
{
    /// <summary>Little enough that it seldom pays to fall, and whoever carried them arrives with no less.</summary>
    private const float HealthAfterFall = 0.4f;

    /// <summary>In a party of four, that share would be gone with one plain blow. This outlasts any without a red light.</summary>
    private const float LeastHealth = 1.3f;

    /// <summary>Enough to look round and step aside.</summary>
    private const float SafeSeconds = 2.5f;

    /// <summary>For players who have just been given their new heroes.</summary>
    public static void Settle(List<Player> returned)
    {
        foreach (var player in returned)
        {
            var hero = player.VontelHero!.Movement;
            hero.Health.SetCurrentHealth(HealthOnReturn(hero.Health));
            hero.Health.SetInvulnerable(SafeSeconds);
            hero.PlayIdleState(forced: true);
        }
        foreach (var hero in UnitManager.Instance.LivingHeroes) hero.Health.HealUpTo(HealthOnReturn(hero.Health));
    }

    private static float HealthOnReturn(Health health) =>
        MathF.Min(health.MaxHealth, MathF.Max(LeastHealth, health.MaxHealth * HealthAfterFall));
}

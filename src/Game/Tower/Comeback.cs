namespace CornerOffice.Tower;

/// <summary>How fit a party is on the next floor or in the next room, whichever way it came there.</summary>
internal static class Comeback
{
    /// <summary>Little enough that it seldom pays to fall.</summary>
    private const float HealthAfterFall = 0.4f;

    /// <summary>In a party of four, that share would be gone with one plain blow. This outlasts any without a red light.</summary>
    private const float LeastHealth = 1.3f;

    /// <summary>Enough to look round and step aside.</summary>
    private const float SafeSeconds = 2.5f;

    /// <summary>For players who have just been given their new heroes, if any, and for those with whom they arrive.</summary>
    public static void Settle(List<Player> returned)
    {
        foreach (var player in returned)
        {
            var hero = player.VontelHero!.Movement;
            hero.Health.SetCurrentHealth(HealthOnReturn(hero.Health));
            hero.Health.SetInvulnerable(SafeSeconds);
            hero.PlayIdleState(forced: true);
        }

        // Nobody in a party arrives with less than the fallen, or it would pay that somebody falls.
        if (PlayerManager.PlayerCount == 1) return;
        foreach (var hero in UnitManager.Instance.LivingHeroes) hero.Health.HealUpTo(HealthOnReturn(hero.Health));
    }

    private static float HealthOnReturn(Health health) =>
        MathF.Min(health.MaxHealth, MathF.Max(LeastHealth, health.MaxHealth * HealthAfterFall));
}

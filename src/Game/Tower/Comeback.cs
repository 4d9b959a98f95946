namespace CornerOffice.Tower;

/// <summary>How fit a party is on the next floor or in the next room, whichever way it came there.</summary>
internal static class Comeback
{
    /// <summary>Little enough that it seldom pays to fall.</summary>
    private const float HealthAfterFall = 0.4f;

    /// <summary>In a party of four, that share would be gone with one plain blow. This outlasts any without a red light.</summary>
    private const float LeastHealth = 1.3f;

    /// <summary>The heaviest with which a boss begins, for one who is alone. A hero who meets him should live to learn it.</summary>
    private const float BossBlow = 4;

    private const float LeftByBossBlow = 0.1f;

    /// <summary>Enough to look round and step aside.</summary>
    private const float SafeSeconds = 2.5f;

    private const float TorsoHeight = 0.84f;

    private static readonly Quaternion _facingRight = Quaternion.Euler(0, 90, 0);

    /// <summary>For players who have just been given their new heroes, if any, and for those with whom they arrive.</summary>
    public static void Settle(List<Player> returned)
    {
        var least = IsBossHere() ? Health.ShareOfBlow(BossBlow) + LeftByBossBlow : LeastHealth;
        foreach (var player in returned)
        {
            var hero = player.VontelHero!.Movement;
            hero.Health.SetCurrentHealth(HealthOnReturn(hero.Health, least));
            hero.Health.SetInvulnerable(SafeSeconds);
            hero.PlayIdleState(forced: true);
        }

        // Nobody in a party arrives with less than the fallen, or it would pay that somebody falls.
        if (PlayerManager.PlayerCount == 1) return;
        foreach (var hero in UnitManager.Instance.LivingHeroes) hero.Health.HealUpTo(HealthOnReturn(hero.Health, least));
    }

    /// <summary>Brings the hero of a player who is away to the others.</summary>
    /// <param name="footing">Where the feet will stand.</param>
    public static void TakeAlong(CharacterMovement hero, Vector3 footing)
    {
        Elevator.StandStill(hero);
        hero.Health.RemoveEmbeddedObjects();
        hero.CharacterPhysics.TeleportToPosition(_facingRight, footing + Vector3.Up * TorsoHeight, stopMotion: true);
        hero.CalculateFloorUsingCenterOfMass();
    }

    private static bool IsBossHere() => UnitManager.Instance.LivingHeroes is [var hero, ..]
        && UnitManager.Instance.GetAllEnemiesOnFloor(hero, includeDead: false).Exists(static enemy => enemy.IsBoss);

    private static float HealthOnReturn(Health health, float least) =>
        MathF.Min(health.MaxHealth, MathF.Max(least, health.MaxHealth * HealthAfterFall));
}

namespace CornerOffice.Tower;

/// <summary>Sets the health of a party that arrives on the next floor or in the next room, whichever way it came.</summary>
internal static class Comeback
{
    /// <summary>The fraction of its maximum health that a hero has after coming back. It is so low that it seldom pays to die.</summary>
    private const float HealthAfterFall = 0.4f;

    /// <summary>
    /// The least health of a hero who comes back, in hit points. Players divide the health of one hero among them. In a party of four,
    /// 40% of a hero's maximum can be less than a single plain hit takes. This amount survives any attack that doesn't first light up the
    /// floor in red (<c>ReachMark</c>).
    /// </summary>
    private const float MinHealth = 1.3f;

    /// <summary>
    /// The damage of the heaviest attack with which a boss begins a fight against a single player. A hero who meets the boss should
    /// survive it, and learn from it.
    /// </summary>
    private const float BossBlow = 4;

    private const float LeftByBossBlow = 0.1f;

    /// <summary>How long heroes who come back can't be hurt. This is enough to look around and step aside.</summary>
    private const float SafeSeconds = 2.5f;

    private const float TorsoHeight = 0.84f;

    private static readonly Quaternion _facingRight = Quaternion.Euler(0, 90, 0);

    /// <summary>Sets the health of heroes who have just come back, if there are any, and heals the others in the party.</summary>
    public static void Settle(List<Player> returned)
    {
        var least = IsBossHere() ? Health.ShareOfBlow(BossBlow) + LeftByBossBlow : MinHealth;
        foreach (var player in returned)
        {
            var hero = player.VontelHero!.Movement;
            hero.Health.SetCurrentHealth(HealthOnReturn(hero.Health, least));
            hero.Health.SetInvulnerable(SafeSeconds);
            hero.PlayIdleState(forced: true);
        }

        // Nobody in a party may arrive with less health than those who come back, or it would pay to die.
        if (PlayerManager.PlayerCount == 1) return;
        foreach (var hero in UnitManager.Instance.LivingHeroes) hero.Health.HealUpTo(HealthOnReturn(hero.Health, least));
    }

    /// <summary>Moves a living hero to the rest of the party, for example if the hero's player is away.</summary>
    /// <param name="footing">The position of the hero's feet.</param>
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

using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Presentation;

/// <summary>Players on an empty floor, with the game's own HUD.</summary>
public abstract class HudTest : GameTest
{
    protected void Enter(int players = 1) => Enter(players, "bare-floor");

    protected static void Hurt(Player player, float amount) => Hurt(player.VontelHero!.Unit, amount);

    protected static void Hurt(Unit unit, float amount) => unit.Health.TakeDamage(new(null, amount, DamageType.Melee, null));

    /// <summary>The component on the object so named, however deep below.</summary>
    protected static T Part<T>(Component of, string name) where T : Component =>
        of.GetComponentsInChildren<T>(includeInactive: true).First(part => part.Name == name);
}

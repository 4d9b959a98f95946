using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Presentation;

/// <summary>Tests with players on an empty floor, and with the game's own HUD.</summary>
public abstract class HudTest : GameTest
{
    protected void Enter(int players = 1) => Enter(players, "bare-floor");

    /// <summary>Hurts the hero of a player, who is at the controls.</summary>
    protected static void Hurt(Player player, float amount)
    {
        Hurt(player.VontelHero!.Unit, amount);
    }

    protected static void Hurt(Unit unit, float amount) => unit.Health.TakeDamage(new(null, amount, DamageType.Melee, null));

    /// <summary>Returns the component on the child object with this name, at any depth.</summary>
    protected static T Part<T>(Component of, string name) where T : Component =>
        of.GetComponentsInChildren<T>(includeInactive: true).First(part => part.Name == name);
}

namespace CornerOffice.Tests.Presentation;

/// <summary>Players on an empty floor, with the game's own HUD.</summary>
public abstract class HudTest : IDisposable
{
    protected Stage Stage { get; } = new();

    protected static Player First => PlayerManager.Main!;

    public void Dispose()
    {
        Stage.End();
        GC.SuppressFinalize(this);
    }

    protected void Enter(int players = 1, string scene = "bare-floor")
    {
        if (!PlayerManager.HasInstance)
        {
            Scenes.Load("persistent");
            Assert.True(Stage.RunUntil(() => Scenes.Active.Name == "title", 1));
        }
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        SceneController.LoadScene(scene);
        Stage.Run(0.3f);
    }

    protected static void Hurt(Player player, float amount) => Hurt(player.VontelHero!.Unit, amount);

    protected static void Hurt(Unit unit, float amount) => unit.Health.TakeDamage(new(null, amount, DamageType.Melee, null));

    /// <summary>The component on the object so named, however deep below.</summary>
    protected static T Part<T>(Component of, string name) where T : Component =>
        of.GetComponentsInChildren<T>(includeInactive: true).First(part => part.Name == name);
}

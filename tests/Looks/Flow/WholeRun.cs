/*
 * Starts a level with two players, the second on a pad, and lets it play by itself until Fell
 * strikes both heroes. The pictures after that follow the defeat by time alone.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a whole run of two players, from its beginning to their defeat.</summary>
internal sealed class WholeRun : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(1);
        PlayerManager.Instance.AddPlayer(Hands.Attach(), autoSpawnVontel: false);
        SceneController.LoadScene("open-plan");
        Run(1.5f);
        Picture("The level opens");
        Run(2.5f);
        Picture("Two heroes at work");
        Fell();
        Run(0.4f);
        Picture("Both fall");
        Run(3.4f);
        Picture("The screen turns black around a hero");
        Run(3);
        Picture("The review");
    }

    private static void Fell()
    {
        // The copy keeps the loop valid if a hero's fall changes the list of players.
        foreach (var hero in PlayerManager.GetAllPlayerHeros().ToArray())
        {
            hero.Unit.Health.TakeDamage(new(null, 100, DamageType.Melee, hero.Unit.Position, new(4, 4, 0), null));
        }
    }
}

/*
 * Plays a brawl between two players and pictures the countdown and the result, using the size and
 * the Hurt helper of Hud.
 */
namespace CornerOffice.Looks;

/// <summary>A brawl of two, from its announcement to its winner.</summary>
internal sealed class BrawlResult : Hud
{
    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.1f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        SceneController.LoadScene("brawl");
        Run(1.8f);
        Picture("Ready");
        Run(1.7f);
        Picture("Go");
        Run(0.5f);
        // Twenty points to the first player decide the brawl for the second.
        Hurt(PlayerManager.Main!, 20);
        Run(4.6f);
        Picture("The second has won");
        Texts.Language = "ChineseSimplified";
        Picture("In Chinese");
    }
}

/*
 * Loads the open-plan office, pictures the staff undisturbed, then holds the right arrow key and
 * takes eleven pictures of what happens.
 */
using CornerOffice.Flow;

namespace CornerOffice.Looks;

/// <summary>Everybody is at work when a hero comes in.</summary>
internal sealed class OfficeWakesUp : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.5f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        Run(2);
        Picture("At work");
        Hands.Hold(Key.Right);
        for (var i = 0; i < 11; i++)
        {
            Run(0.2f);
            // The caption is the time since the key went down, from 0.2 to 2.2 seconds.
            Picture($"{i * 0.2f + 0.2f:0.0}");
        }
    }
}

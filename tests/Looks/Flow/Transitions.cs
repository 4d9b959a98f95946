/*
 * Loads the open-plan level, then runs every transition type twice, first to black and then back,
 * with a picture shortly after each begins. The types come from the enum, so a new one is shown
 * with no change here.
 */
namespace CornerOffice.Looks;

/// <summary>Shows each kind of transition: how the screen turns black, and how the next scene appears.</summary>
internal sealed class Transitions : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.5f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        Run(3);
        foreach (var type in Enum.GetValues<ETransitionType>())
        {
            Begin(type, toBlack: true);
            Run(0.55f);
            Picture($"{type}, to black");
            // This lets the screen finish turning black before the opening begins.
            Run(2);
            Begin(type, toBlack: false);
            Run(0.3f);
            Picture($"{type}, from black");
        }
    }

    private static void Begin(ETransitionType type, bool toBlack) =>
        ScreenTransitionOverlay.Instance.Transition(toBlack, type, true, PlayerManager.MainHead);
}

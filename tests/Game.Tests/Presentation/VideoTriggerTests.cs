namespace CornerOffice.Tests;

public sealed class VideoTriggerTests : MenuTest
{
    [Fact]
    public void AVideoTriggerShowsAPromptAndThenItsScreen()
    {
        var hands = StartInLevel();
        var hero = PlayerManager.Main!.VontelHero!.Movement;
        var screen = EngineObject.Instantiate(Assets.Find<WorldSpaceSpringReveal>("paper-button")!);
        var container = screen.GameObject.AddComponent<VideoContainer>();
        container.springReveal = screen;
        container.loadingSpinnerGroup = screen.RequireComponentInChildren<CanvasGroup>();
        container.loadingSpinnerRect = container.loadingSpinnerGroup.RectTransform;
        var prompt = EngineObject.Instantiate(Assets.Find<WorldSpaceSpringReveal>("world-prompt")!, hero.Position, Quaternion.Identity);
        var zone = new GameObject("Zone").AddComponent<VideoTrigger>();
        zone.Transform.Position = hero.Position;
        zone.triggerPoints = [zone.VideoPlayerPosition = zone.Transform];
        zone.Author("_prompt", prompt);

        Stage.Run(0.5f);
        Assert.Equal((true, false), (prompt.IsVisible, screen.IsVisible));
        hands.Press(EControl.Use);
        Stage.Run(0.5f);
        Assert.Equal((false, true, true), (prompt.IsVisible, screen.IsVisible, container.IsTriggeredByThis(zone)));
        zone.Transform.AddX(10);
        Stage.Run(0.5f);
        Assert.False(container.IsTriggeredByThis(zone));
    }
}

namespace CornerOffice.Flow;

/// <summary>A menu screen with a button that loads a scene.</summary>
public sealed class GameModeScreen : Behaviour
{
    [Authored] private GameModeScreenTransition _transition = null!;

    public void LoadNextScene() => _transition.StartTransition();
}

/// <summary>The transition from a <see cref="GameModeScreen"/> to its scene.</summary>
public sealed class GameModeScreenTransition : MaskTransition
{
    public SceneReference? nextScene;

    protected override SceneReference? NextScene => nextScene;
}

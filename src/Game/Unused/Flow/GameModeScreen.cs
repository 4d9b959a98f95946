namespace CornerOffice.Flow;

/// <summary>A menu screen whose button leads on to one scene.</summary>
public sealed class GameModeScreen : Behaviour
{
    [Authored] private GameModeScreenTransition _transition = null!;

    public void LoadNextScene() => _transition.StartTransition();
}

/// <summary>The way from a <see cref="GameModeScreen"/> to its scene.</summary>
public sealed class GameModeScreenTransition : MaskTransition
{
    public SceneReference? nextScene;

    protected override SceneReference? NextScene => nextScene;
}

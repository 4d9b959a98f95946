namespace CornerOffice.Tests.Presentation;

public sealed class SmallControlTests : MenuTest
{
    [Fact]
    public void TheFirstButtonIsSelectedAndEnlargedWhileSelected()
    {
        var button = new GameObject().AddComponent<Button>();
        var scaling = button.GameObject.AddComponent<ScaleUIOnSelect>();
        new GameObject().AddComponent<SelectFirstButton>().Author("_firstSelected", button.GameObject);
        Stage.Run(0.3f);
        Assert.Equal(scaling.scaledValue, button.Transform.LocalScale.X);

        EventSystem.Selected = null;
        Stage.Run(0.3f);
        Assert.Equal(1, button.Transform.LocalScale.X);
    }

    [Fact]
    public void AButton3DWavesUnderThePointerAndChangesColourAtAPress()
    {
        new GameObject { Tag = Camera.MainTag }.AddComponent<Camera>().Transform.Position = new(0, 0, -10);
        var word = Figures.Build(Vector3.Zero, Vector3.One, LayerNumbers.Default);
        var letter = new GameObject().AddComponent<Button3DRenderer>().GameObject.AddComponent<Model>();
        letter.Transform.SetParent(word.Transform);
        word.SetActive(false);
        var button = word.AddComponent<Button3D>();
        button.Author("_animGlyphs", word.AddComponent<AnimGlyphs>());
        button.Author("_buttonRenderers", new Renderer[] { letter });
        word.SetActive(true);

        Stage.Hands.PointAt(new(960, 540));
        Stage.Run(0.1f);
        Assert.Equal((button.enterColour, true), Seen());
        Stage.Hands.Tap(MouseControl.LeftButton);
        Stage.Run(0.05f);
        Assert.Equal((button.downColour, true), Seen());
        Stage.Hands.PointAt(new(100, 540));
        Stage.Run(0.1f);
        Assert.Equal((button.defaultColour, false), Seen());

        (Color colour, bool waves) Seen() => (letter.Material.color, letter.Transform.LocalPosition.Y != 0);
    }

    [Theory]
    [InlineData(null, true, "Z")]
    [InlineData(GamepadStyle.Xbox360, false, "Y")]
    public void APromptShowsTheKeyOrTheButtonOfTheFirstPad(GamepadStyle? pad, bool isPrimary, string letter)
    {
        if (pad is { } style) Stage.Hands.Attach(style);
        var responder = new GameObject().AddComponent<ControllerTypeResponder>();
        responder.TextToChange = responder.GameObject.AddComponent<Text>();
        responder.IsPrimaryInput = isPrimary;
        Stage.Frame();
        Assert.Equal(letter, responder.TextToChange.Value);
    }

    [Fact]
    public void ATitleWithoutAMenuStartsItsSceneWhenZIsPressed()
    {
        StartAtTitle();
        var town = new GameObject().AddComponent<TitleScreen>().startScene = GameSettings.SceneLoadSettings.OpenWorld;
        Stage.Hands.Tap(Key.Z);
        AwaitScene(town!.SceneName);
    }
}

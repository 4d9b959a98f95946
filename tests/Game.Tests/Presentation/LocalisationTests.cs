/*
 * Checks which words and button marks players get to read: the choice of language, the
 * replacements for missing texts, the prompts for controls, and the tips on notes. The simpler
 * tests compare one call with its expected text. The prompt and tip tests build live objects
 * instead, and let frames pass before they read the text. Dispose ends the stage that each test
 * gets.
 */
namespace CornerOffice.Tests;

public sealed class LocalisationTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("ChineseSimplified", ELanguage.Auto, "返回")]
    [InlineData("Finnish", ELanguage.Auto, "Back")]
    [InlineData("ChineseSimplified", ELanguage.English, "Back")]
    public void TheSystemLanguageIsUsedUnlessTheBuildNamesOne(string system, ELanguage build, string words)
    {
        // The system language has to be set before the manager chooses. Finnish falls back to the
        // English words, and a build that names English overrules a Chinese system.
        _stage.SystemLanguage = system;
        new GameObject().AddComponent<LocalisationManager>().InitLanguageFromSettings(build);

        Assert.Equal(words, LocalisationManager.LocaliseKey("Back"));
    }

    [Theory]
    [InlineData("Sheet1/Back", null, false, "Back", 0)]
    [InlineData("", null, true, "", 0)]
    [InlineData("", null, false, "<color=#ff5050>Not implemented</color>", 0)]
    [InlineData("", "Spare", false, "Spare", 1)]
    [InlineData("Sheet1/Lost", null, false, "<color=#ff5050>MISSING LOCALISATION: (Sheet1/Lost)</color>", 1)]
    public void AMissingTextIsReplacedByABackupOrAVisibleWarning(string key, string? backup, bool mayBeEmpty, string words, int errors)
    {
        Assert.Equal(words, new LocalisedString { key = key }.Localise(backup, mayBeEmpty));
        // What is shown and what is logged differ. An empty key with a backup shows "Spare" and
        // logs one error, while an empty key without one shows the red text and logs none.
        Assert.Equal(errors, _stage.TakeErrors().Count());
    }

    /// <summary>
    /// A control without a key gives an empty mark. A generic pad gets the Xbox 360 marks, and a
    /// PS3 pad those of the PlayStation 4.
    /// </summary>
    [Theory]
    [InlineData(EControl.Primary, EControllerType.MouseKeyboard, "<button=Key.J>")]
    [InlineData(EControl.SwitchWeaponLeft, EControllerType.MouseKeyboard, "")]
    [InlineData(EControl.Jump, EControllerType.Generic, "<button=Xbox360.South>")]
    [InlineData(EControl.Jump, EControllerType.PS3, "<button=PlayStation4.South>")]
    public void AControlIsShownByItsFirstKeyOrPadButton(EControl control, EControllerType type, string mark) =>
        Assert.Equal(mark, TextMeshSpriteSheetSwitcher.GetControlSprite(control, type));

    [Fact]
    public void APromptThatWasNeverShownLeavesNoSubscription()
    {
        Figures.Invite(1);
        _stage.Frame();
        var prompt = new GameObject();
        // The object is made inactive before it gets the component, so the prompt is not shown at
        // any time before it is destroyed.
        prompt.SetActive(false);
        prompt.AddComponent<TextMeshSpriteSheetSwitcher>().SetOverridePlayerInput(PlayerManager.Main!.Input);
        EngineObject.Destroy(prompt);
        _stage.Frame();
        // An event without handlers is null, so this fails if even one subscription is left.
        Assert.Null(PlayerManager.Main.Input.OnControllerTypeChanged);
    }

    [Fact]
    public void APromptShowsThePlayersCurrentDevice()
    {
        Figures.Invite(2);
        _stage.Frame();
        var pads = new[] { _stage.Hands.Attach(), _stage.Hands.Attach(GamepadStyle.PlayStation4) };
        var text = new GameObject().AddComponent<Text>();
        text.Value = "Press <sprite=Fist> for <sprite=Star>";
        var switcher = text.GameObject.AddComponent<TextMeshSpriteSheetSwitcher>();
        switcher.SpriteTagsToSwap = [new() { indexOfSpriteTagToSwitch = 0, control = EControl.Use }];
        switcher.SetOverridePlayerInput(PlayerManager.GetPlayer(1)!.Input);

        // The PlayStation pad is pressed first and the other pad last. The prompt still shows the
        // PlayStation button, because it follows its own player's device and not the latest press
        // by anybody.
        foreach (var pad in pads.Reverse())
        {
            _stage.Hands.Tap(pad, GamepadControl.West);
            _stage.Run(0.1f);
        }
        Assert.Equal("Press <button=PlayStation4.North> for <sprite=Star>", text.Value);

        _stage.Hands.Tap(Key.Left);
        _stage.Run(0.1f);
        Assert.Equal("Press <button=Key.M> for <sprite=Star>", text.Value);
    }

    [Fact]
    public void EachNewNoteShowsTheNextTip()
    {
        // There must be more notes than tips, or the comparison with one full round and its first
        // repeat would run out of notes.
        var notes = Enumerable.Range(0, 20).Select(_ => EngineObject.Instantiate(Assets.Find<ThumbTips>("next-tip")!)).ToList();
        _stage.Frame();

        var tips = notes.ConvertAll(note => note.canvasText!.Value);
        var round = tips.Distinct().ToList();
        Assert.True(round.Count > 2);
        Assert.Equal([.. round, round[0]], tips.Take(round.Count + 1));

        // A note that is shown again, such as when a pause menu reopens, also goes on to the next tip.
        notes[0].GameObject.SetActive(false);
        notes[0].GameObject.SetActive(true);
        // The reopened note makes the draw after the 20 notes. With 6 tips, for example, 20 % 6 =
        // 2 would give the third tip.
        Assert.Equal(round[notes.Count % round.Count], notes[0].canvasText!.Value);
    }
}

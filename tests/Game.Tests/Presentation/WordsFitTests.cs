/*
 * Puts the game's names and descriptions on their real screens and collects every one that doesn't
 * fit. A test loads a scene or builds a canvas in one language, sets a text on a card, page or
 * panel, and hands that screen to `Measure`, which lays it out and adds what is wrong to the
 * shared set `_faults`. `AssertAllFit` comes last and fails with the whole list, so a single run
 * shows all bad texts and not just the first. Signs in the scene have no box of their own, so
 * their test compares them with the models behind them instead.
 */
namespace CornerOffice.Tests;

/// <summary>
/// Tests that all names and descriptions fit on their screens, in both languages and with four players, who have the least room.
/// <see cref="EverySequenceTests"/> does the same for the texts of the story.
/// </summary>
public sealed class WordsFitTests : MenuTest
{
    /// <summary>
    /// Overshoot up to and including this is accepted, so that rounding in the layout is not
    /// reported.
    /// </summary>
    private const float Tolerance = 1;

    /// <summary>How far behind its text a board can be, in units.</summary>
    private const float FarthestBoard = 0.15f;

    /// <summary>Chinese punctuation marks. They are as wide as a letter, so a space after them looks like a hole.</summary>
    private const string WideMarks = "，。：；！？";

    /// <summary>
    /// The same text is measured many times, in several states or beside other texts. A set keeps
    /// each message once, and the sorting keeps the list in a steady order. xUnit creates a new
    /// instance for each case, so faults don't leak from one language into the next.
    /// </summary>
    private readonly SortedSet<string> _faults = [];

    public static TheoryData<string> Languages => [.. Texts.Languages];

    /// <summary>
    /// Moves without an icon or a description are left out. The query runs only when it is
    /// enumerated, so the language must be set before that.
    /// </summary>
    private static IEnumerable<CharacterMovementState> NamedMoves =>
        Assets.All<CharacterMovementState>().Where(move => move.icon != null && move.LocalisedDescription != "");

    [Theory, MemberData(nameof(Languages))]
    public void EveryPromotionFitsItsCardAboveTheRowOfMoves(string language)
    {
        Start(language, TowerRun.SceneName);
        Promotions.Open(1);
        Stage.Run(1);
        // Moves, passives and active passives name their texts differently. They are brought into
        // the same pair of name and description, so that one loop can put them all on the first
        // card.
        var offers = NamedMoves.Select(move => (name: move.LocalisedName, description: move.LocalisedDescription))
            .Concat(Assets.All<PassiveData>().Select(passive => (passive.nameKey.Localise(), passive.Description)))
            .Concat(Assets.All<ActivePassiveData>().Select(ability => (ability.DisplayName, ability.Description)));
        var about = UpgradeManager.Instance.cardDescription[0];
        // The highest upper edge in the row of moves. Heights grow upwards, so a description
        // overlaps the row when its lower edge is below this.
        var movesTop = Scenes.FindAll<MoveUI>().Max(move => ((RectTransform)move.Transform).ScreenRect.YMax);

        foreach (var (name, description) in offers)
        {
            Promotions.Cards[0].cardName.Value = name.ToUpperInvariant();
            UpgradeManager.Instance.SetCardDesciption(description, playerInt: 0);
            Measure(UpgradeMenuContoller.Instance);
            // `Measure` compares a text only with its own box. This finds a box that itself
            // reaches into the moves. It has to come after `Measure`, which updates the canvas and
            // thereby the rectangle.
            if (about.RectTransform.ScreenRect.YMin < movesTop) _faults.Add($"\"{description}\" reaches the row of moves");
        }
        AssertAllFit();
    }

    [Theory, MemberData(nameof(Languages))]
    public void EveryMutationFitsItsPanel(string language)
    {
        Start(language, TowerRun.SceneName);
        Promotions.Open(3);
        Stage.Run(1);
        var player = PlayerManager.Main!;
        var moves = player.Abilities.PrimaryMoveList!;

        foreach (var move in NamedMoves.Where(move => move.combinedMove != null))
        {
            moves.AddMove(move);
            // The move just added is taken to be the last one, so its index is the count minus
            // one. Earlier moves stay in the list, and the index grows with each round.
            MutateManager.Instance.ShowUI(moves.MovesCount - 1, player);
            var shown = UpgradeMenuContoller.Instance.GetComponentsInChildren<Text>().Select(text => text.Value);
            // Without this, a panel that still showed another move would be measured, and the test
            // would pass without having seen the right text.
            Assert.Contains(move.combinedMove!.LocalisedName.ToUpperInvariant(), shown);
            Measure(UpgradeMenuContoller.Instance);
        }
        AssertAllFit();
    }

    [Theory, MemberData(nameof(Languages))]
    public void EveryCareerFitsItsPageAndItsUnlockCard(string language)
    {
        Start(language);
        foreach (var level in new[] { LevelInfo.NormalTower, LevelInfo.RoroduzadFacility })
        {
            // The level is set before the scene is loaded, so that the page opens for this level
            // and its careers.
            LevelManager.SetLevelBeingLoaded(level);
            SceneController.LoadScene("career");
            Stage.Run(3);
            new MenuHands(Stage, MenuDevice.Keyboard).Click("Exposure");
            Stage.Run(2);
            var page = ArchetypeManager.Instance.playerWrappers[0];
            foreach (var career in level.archetypes)
            {
                // The page shows a letter before the career's name. M is the widest.
                page.SetArchetypeSelected(career, "M) ");
                Measure(page);
                GameSaveDataController.GetLevelData(level)!.SetArchetypeUnlocked(career);
                // The career is selected again after the save data marks it as unlocked, so that
                // the page is measured with the texts from before and after.
                page.SetArchetypeSelected(career, "M) ");
                Measure(page);

                var pass = EngineObject.Instantiate(Assets.Find<UnlockArchitypeUI>("unlock-card")!, ArchetypeManager.Instance.Transform);
                pass.archetype = career;
                // The card got its career only after it was created. It needs a frame to show it
                // before it can be measured.
                Stage.Frame();
                Measure(pass);
                // Removed at once, so that the cards of earlier careers don't pile up under the
                // manager.
                EngineObject.DestroyImmediate(pass.GameObject);
            }
        }
        AssertAllFit();
    }

    [Theory]
    [InlineData("English", 1)]
    [InlineData("English", 2)]
    [InlineData("English", 4)]
    [InlineData("ChineseSimplified", 1)]
    [InlineData("ChineseSimplified", 2)]
    [InlineData("ChineseSimplified", 4)]
    public void EveryExpansionFitsItsCardAndItsPage(string language, int players)
    {
        Start(language, "board", players);
        var board = Scenes.FindFirst<ExpansionScreenController>()!;
        // The cards are only looked up once the board has set itself up.
        Stage.WaitFor(() => board.HasSetup, 8);

        foreach (var card in board.GetComponentsInChildren<ExpansionUnlockButton>())
        {
            var name = card.GetComponentsInChildren<Text>()[0];
            // The name is checked against the width of the whole card here, without any tolerance.
            if (name.MeasuredSize.X > card.RectTransform.Width) _faults.Add($"\"{name.Value}\" is wider than its card");
            // Covers the state in which the card starts, an unlocked card without and with points
            // to spend, and a purchased one. The starting state is read while the array is built,
            // before `SetState` changes it.
            foreach (var (state, points) in new[]
            {
                (card.CurrentState, 0), (EExpansionUnlockState.isUnlocked, 0),
                (EExpansionUnlockState.isUnlocked, 9), (EExpansionUnlockState.isPurchased, 0),
            })
            {
                // The points come first, because the state and the selection that follow fill the
                // page that is measured.
                GameSaveDataController.Current!.OwnedExpansionPoints = points;
                card.SetState(state);
                card.OnSelect(PlayerManager.Main!);
                Measure(board.Transform.Find("Proposal")!);
            }
        }
        AssertAllFit();
    }

    [Theory, MemberData(nameof(Languages))]
    public void EveryMoveAndPerkFitsItsCardInTheSetupOfACustomGame(string language)
    {
        Texts.Language = language;
        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        // A single label from the template is enough, since only its text changes from name to
        // name.
        var label = EngineObject.Instantiate(Assets.Find<GameObject>("move-choice")!, canvas.Transform).RequireComponentInChildren<Text>();
        var perks = Assets.All<PassiveData>().Select(perk => perk.nameKey.Localise());

        foreach (var name in NamedMoves.Select(move => move.LocalisedName).Concat(perks))
        {
            label.Value = name;
            Measure(label);
        }
        AssertAllFit();
    }

    /// <summary>Texts in the scene don't wrap, and the size of their boards is set by hand.</summary>
    [Theory, MemberData(nameof(Languages))]
    public void TheWordsOfEverySignStayOnItsBoard(string language)
    {
        Start(language);
        using var content = TestContent.OfTheGameAlone(GuideTests.Examples);
        Assert.Empty(Assets.Check());
        var library = Assets.Library;
        // Templates that are inherited are skipped. `OfType` also drops any place that was not
        // found.
        var places = library.Scenes.Select(library.FindScene)
            .Concat(library.Templates.Where(name => !library.IsInherited(name)).Select(library.FindTemplate)).OfType<GameObject>();
        var signs = 0;

        foreach (var words in places.SelectMany(place => place.GetComponentsInChildren<TextMesh>(includeInactive: true)))
        {
            // Some signs show only one player's keys.
            words.GetComponent<TextMeshSpriteSheetSwitcher>()?.RefreshForController();
            // A text without a board behind it is no sign and is skipped. If there are several
            // boards, the nearest one counts.
            if (BoardsBehind(words).OrderBy(board => board.Min.Z).ToList() is not [var room, ..]) continue;
            var ink = new Vector2(words.Dimensions.X, words.Dimensions.Y - words.Size / 2);
            // The alignment gives the share of the width that lies before the text's origin. With
            // a share of 0.5, a text 2 wide runs from -1 to 1, and both ends must lie within the
            // board.
            var left = -ink.X * words.Alignment.SpaceBefore();
            signs++;
            if (left < room.Min.X || left + ink.X > room.Max.X || ink.Y > room.Size.Y)
                _faults.Add($"\"{Texts.Get(words.Text)}\" ({MenuHands.PathOf(words)}) takes {ink:0.00} of {(Vector2)room.Size:0.00}");
        }
        // Guards against a pass in which no sign was found at all.
        Assert.NotEqual(0, signs);
        AssertAllFit();
    }

    /// <summary>Returns the upright boxes close behind the middle of a text, in the text's own space.</summary>
    private static IEnumerable<Bounds> BoardsBehind(TextMesh words) =>
        from model in (words.Transform.Parent ?? words.Transform).GetComponentsInChildren<Model>(includeInactive: true)
        from part in model.Parts
        where part.box != Vector3.Zero && part.rotation == Vector3.Zero
        let board = new Bounds(part.at, part.box).Transformed(words.Transform.WorldToLocalMatrix * model.Transform.LocalToWorldMatrix)
        where board.Min.Z is > 0 and < FarthestBoard && board.Contains(new Vector3(0, words.Rise, board.Center.Z))
        where board.Size.Y > words.Size / 2 && board.Size.X > words.Size
        select board;

    private void Start(string language, string scene = "bare-floor", int players = 4)
    {
        // Set before the level starts, so that the scene comes up in this language.
        Stage.SystemLanguage = language;
        StartInLevel(scene: scene, players: players);
    }

    private void Measure(Component screen)
    {
        // The texts have only just been changed, and their sizes are out of date until the canvas
        // is laid out.
        Canvas.UpdateAll();
        var texts = screen.GetComponentsInChildren<Text>();
        // A screen without any words would have no faults, so it must fail here.
        Assert.Contains(texts, text => text.Value != "");
        _faults.UnionWith(Legibility.FindFaults(texts));
        foreach (var text in texts.Where(text => text.Value != ""))
        {
            // Positive where the text is larger than its box. A text 102 wide in a box of 100
            // gives 2 and is a fault, while 100.5 gives 0.5 and passes.
            var beyond = text.MeasuredSize - text.RectTransform.Rect.Size;
            if (beyond.X > Tolerance || beyond.Y > Tolerance) _faults.Add($"\"{text.Value}\" leaves its box ({MenuHands.PathOf(text)})");
            if (SplitsAWord(text)) _faults.Add($"\"{text.Value}\" is broken within a word ({MenuHands.PathOf(text)})");
            if (WideMarks.Any(mark => text.Value.Contains($"{mark} "))) _faults.Add($"\"{text.Value}\" has a hole after a wide mark");
        }
    }

    /// <summary>
    /// Compares each glyph with the next one. If their heights differ, a new line starts between
    /// them, and if both are ASCII letters, the break is inside a word, as in "Den" and "tal".
    /// Chinese may break between any two characters, so its letters don't count.
    /// </summary>
    private static bool SplitsAWord(Text text) => text.Layout.Glyphs.Zip(text.Layout.Glyphs.Skip(1)).Any(pair =>
        pair.First.Position.Y != pair.Second.Position.Y
        && char.IsAsciiLetter(text.Value[pair.First.Character]) && char.IsAsciiLetter(text.Value[pair.Second.Character]));

    private void AssertAllFit() => Assert.True(_faults.Count == 0, string.Join('\n', _faults));
}

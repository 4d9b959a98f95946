/*
 * Checks how marked-up text becomes placed glyphs: markup, line breaks, fallback fonts, writing
 * direction, accents and pictures of buttons. Most tests call Place on one TextLayout, directly or
 * through Letters, and then read its Glyphs, which the next Place replaces. A glyph's Character is
 * an index into the source text, tags included, which lets tests turn glyphs back into letters.
 * The last tests look at the atlas into which glyphs and pictures are drawn.
 */
using SkiaSharp;

namespace CornerOffice.Engine.Tests;

public sealed class TextTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly TextLayout _layout = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// A tag disappears only if its name and value are understood, so &lt;x&gt; and
    /// &lt;color=wrong&gt; stay visible. A closing tag without an opening one is dropped too, which
    /// leaves two spaces in the third case.
    /// </summary>
    [Theory]
    [InlineData("<color=#ff5050>red</color> <#00ff00>green</color> <b>fat</b> plain", "red green fat plain")]
    [InlineData("<size=50%>small <size=50%>tiny</size></size>", "small tiny")]
    [InlineData("1 < 2, <x>, <color=wrong>, </b> and <", "1 < 2, <x>, <color=wrong>,  and <")]
    [InlineData("", "")]
    public void KnownMarkupIsNotShownAsText(string text, string letters)
    {
        // Unlimited width keeps the text on one line, so no | gets into the result.
        Assert.Equal(letters, Letters(text, float.PositiveInfinity));
    }

    [Fact]
    public void AMissingFontFileIsLoggedAndItsTextStillGetsGlyphs()
    {
        var glyphs = new List<ShapedGlyph>();
        new FontFace("fonts/lost.ttf").Shape("abc", 0, 3, glyphs);
        Assert.Equal(3, glyphs.Count);
        Assert.Single(_stage.Errors);
    }

    [Fact]
    public void MarkupChangesTheTextBetweenItsTags()
    {
        // Tags make no glyphs, so the three letters are glyphs 0 to 2. The middle one has half of
        // 40 as its size. The </color> also closes the short form <#ff0000>.
        _layout.Place("a<size=50%><b><#ff0000>a</color></b></size>a", new(40, false, TextAlignment.Left));
        var (first, marked, last) = (_layout.Glyphs[0], _layout.Glyphs[1], _layout.Glyphs[2]);
        Assert.Equal((20, FontFace.Bold, Color.Red), (marked.Size, marked.Face, marked.Color));
        // A null colour means that no tag sets one. It also proves that the tags before this
        // letter were closed.
        Assert.Equal((40, FontFace.Regular, null), (last.Size, last.Face, last.Color));
        Assert.Equal(first.Position.Y, marked.Position.Y);
        Assert.True(marked.Advance < first.Advance);

        // Plain text shows its tags, so all 9 characters become glyphs.
        _layout.Place("<b>Bo</b>", new(40, false, TextAlignment.Left) { IsPlain = true });
        Assert.Equal("<b>Bo</b>".Length, _layout.Glyphs.Count);
    }

    /// <summary>The font size is 20, so a line is 26 high. The text may be <paramref name="ems"/> times the font size wide.</summary>
    [Theory]
    [InlineData("Please mind the paper jam", 6, "Please mind|the paper|jam")]
    [InlineData("请不要打架，好吗（谢谢）", 5, "请不要打|架，好吗|（谢谢）")]
    [InlineData("才会批准。\n请坐\n好", 3.5f, "才会|批准。|请坐|好")]
    [InlineData("Antidisestablishmentarianism", 6, "Antidisestab|lishmentaria|nism")]
    [InlineData("one\n\ntwo ", 20, "one||two")]
    [InlineData("每口恢复 1 点生命。", 5.3f, "每口恢复|1 点生命。")]
    [InlineData("Fast. 0.75 damage a hit", 6.2f, "Fast.|0.75 damage|a hit")]
    [InlineData("20 milliseconds", 6.2f, "20|milliseconds")]
    [InlineData("很快。<nobr>冷却 4 秒</nobr>", 6, "很快。|冷却 4 秒")]
    [InlineData("快<NOBR>一二三四五六七八</NOBR>", 6, "快|一二三四五六|七八")]
    public void LinesBreakWhereReadersExpectIt(string text, float ems, string lines)
    {
        Assert.Equal(lines, Letters(text, ems * 20));
        // Letters has left its layout in the field, so the size belongs to the same text. The
        // small margin allows for rounding.
        Assert.True(_layout.Size.X <= ems * 20 + 0.01f);
        // Empty lines count too: "one||two" has three lines and is 78 high.
        Assert.Equal(lines.Split('|').Length, MathF.Round(_layout.Size.Y / 26));
    }

    /// <summary>
    /// In the expected result, letters of the game's font stand for themselves, s for a letter of a system font, and b for a box. The
    /// last text has the same letter twice: as an e with two accents that no font has, and as a single character.
    /// </summary>
    [Theory]
    [InlineData("żaba 한국\n", true, "saba sb\n")]
    [InlineData("żaba 한국\n", false, "baba bb\n")]
    [InlineData("e\u0302\u0301 ế", true, "b s")]
    public void LettersMissingInTheFontComeFromTheSystemOrAreBoxes(string text, bool hasSystemFonts, string found)
    {
        // The font must be set before the text is placed, since Place chooses the faces.
        if (hasSystemFonts) UseSystemFont();
        _layout.Place(text, new(20, true, TextAlignment.Left));
        var glyphs = new List<ShapedGlyph>();
        // Shapes a box on its own to learn its glyph number, by which boxes are recognised below.
        FontFace.Bold.Shape("□", 0, 1, glyphs);
        Assert.Equal(found, string.Concat(_layout.Glyphs.Select(glyph =>
        {
            if (glyph.Face != FontFace.Bold) return 's';
            // A real b in the text also gives b. In "baba", only the first one is a box.
            return glyph.Glyph == glyphs[0].Glyph ? 'b' : text[glyph.Character];
        })));
    }

    /// <summary>Hebrew words are ordered from right to left. Numbers and other words within them keep their own order.</summary>
    [Theory]
    [InlineData("אב גב ab", "בג בא ab")]
    [InlineData("ab אב 1.5 ג (c)", "ab ג 1.5 בא (c)")]
    [InlineData("אב 12", "12 בא")]
    public void HebrewRunsFromRightToLeft(string text, string seen)
    {
        UseSystemFont();
        _layout.Place(text, new(20, false, TextAlignment.Left));
        // The glyphs are in reading order, and only their positions show the direction. Sorting by
        // x gives what the eye sees from left to right.
        Assert.Equal(seen, string.Concat(_layout.Glyphs.OrderBy(glyph => glyph.Position.X).Select(glyph => text[glyph.Character])));
        // Lines are filled in reading order, so the word that is read first stands on the first
        // line.
        Assert.Equal("אב|גב", Letters("אב גב", width: 30));
        // Uses the layout that Letters has just placed. The second letter must stand to the left
        // of the first.
        Assert.True(_layout.PlaceOf(0).X > _layout.PlaceOf(1).X, "The caret does not move to the left");
    }

    /// <summary>The test font moves this accent 0.4 of the font size to the right of the letter's start, and 0.1 up.</summary>
    [Fact]
    public void AccentsAreDrawnAboveTheirLetter()
    {
        UseSystemFont();
        _layout.Place("aท\u0e48", new(100, false, TextAlignment.Left));
        // The a before it is glyph 0. It keeps the letter away from the start of the line, where
        // its position could hide a mistake.
        var (letter, accent) = (_layout.Glyphs[1], _layout.Glyphs[2]);
        // At size 100, 0.4 and 0.1 of the font size are 40 and 10.
        Assert.Equal(new Vector2(40, 10), accent.Position + accent.Offset - letter.Position);
    }

    [Fact]
    public void ButtonNamesFitTheDeviceThatThePlayerHolds()
    {
        using var player = new ActionSet();
        var jump = player.Add("Jump");
        jump.Bind(Key.Space);
        jump.Bind(GamepadControl.South);
        // No device has been used yet, so the keyboard's binding is shown.
        Assert.Equal(ButtonCap.Of(Key.Space), Cap());

        var pad = _stage.Hands.Attach(GamepadStyle.PlayStation4);
        // The tap makes the gamepad the device in use, which the layout sees after the next frame.
        _stage.Hands.Tap(pad, GamepadControl.South);
        _stage.Frame();
        // Both PlayStation styles share the picture for this button, while that of the Xbox
        // differs.
        Assert.Equal(ButtonCap.Of(GamepadControl.South, GamepadStyle.PlayStation5), Cap());
        Assert.NotEqual(ButtonCap.Of(GamepadControl.South, GamepadStyle.Xbox360), Cap());

        _stage.Hands.Detach(pad);
        Assert.Equal(ButtonCap.Of(Key.Space), Cap());
        // Simulates a keyboard on which the key at Q is labelled a. The picture must follow the
        // label, not the key's place.
        KeyLabels.Read(key => key == Key.Q ? "a" : null);
        jump.ClearBindings();
        jump.Bind(Key.Q);
        Assert.Equal(ButtonCap.Of(Key.A), Cap());

        IPicture? Cap()
        {
            // Places the text anew for every check, because the picture is chosen during Place.
            // The button comes last in the text, so its picture is the last glyph.
            _layout.Place("Press <button=Jump>", new(20, false, TextAlignment.Left), [player]);
            return _layout.Glyphs[^1].Picture;
        }
    }

    [Fact]
    public void ButtonsAreMarkedByPlayerAndEqualButtonsShownOnce()
    {
        var players = new[] { (Key.A, Key.Space, Color.Red), (Key.J, Key.Return, Color.Green), (Key.L, Key.Return, Color.Blue) };
        foreach (var (left, submit, color) in players)
        {
            var player = new ActionSet { Color = color };
            player.Add("Left").Bind(left);
            player.Add("Submit").Bind(submit);
            Text.Players.Add(player);
        }
        var (a, j, l) = (ButtonCap.Of(Key.A).In(Color.Red), ButtonCap.Of(Key.J).In(Color.Green), ButtonCap.Of(Key.L).In(Color.Blue));
        var (space, enter) = (ButtonCap.Of(Key.Space), ButtonCap.Of(Key.Return));
        Assert.Equal([a, j, l], Caps("<button=Left> Choose"));
        // Two players confirm with Return, so it appears once and without a colour. Space belongs
        // to the red player alone and keeps that colour.
        Assert.Equal([space.In(Color.Red), enter], Caps("Confirm <button=Submit>"));
        // Buttons that follow each other directly are listed player by player. Return then appears
        // twice, in the colours of its two owners.
        Assert.Equal([a, space.In(Color.Red), j, enter.In(Color.Green), l, enter.In(Color.Blue)], Caps("<button=Left><button=Submit>"));

        Assert.Equal([enter.In(Color.Green)], Caps("Confirm <button=Submit>", Text.Players[1]));
        Assert.Equal([a, l], Caps("<button=Left> Choose", Text.Players[0], Text.Players[2]));
        Assert.Equal([a, l], Caps("<button=Left| or >", Text.Players[0], Text.Players[2]));
        // The text after the | stands between the players' buttons. Its four characters " or " are
        // the four glyphs without a picture.
        Assert.Equal([a, null, null, null, null, l], _layout.Glyphs.Select(static glyph => glyph.Picture));

        // With a single player left, there is nobody to tell apart, so the colour is omitted.
        Text.Players.RemoveRange(1, 2);
        Assert.Equal([space], Caps("Confirm <button=Submit>"));
        Assert.Equal([space], Caps("Confirm <button=Submit>", Text.Players[0]));

        IPicture[] Caps(string text, params ActionSet[] readers)
        {
            // Without readers, null is passed, and the buttons of all players in Text.Players are
            // shown.
            _layout.Place(text, new(20, false, TextAlignment.Left), readers.Length > 0 ? readers : null);
            return [.. _layout.Glyphs.Select(glyph => glyph.Picture).OfType<IPicture>()];
        }
    }

    [Theory]
    [InlineData("Overtime! 加班！ <b>©</b> <button=Submit>", null)]
    [InlineData("🍕 in the break room", "🍕")]
    [InlineData("<colour=red>late</color>", "<colour=red>")]
    [InlineData("<sprite=Nowhere>", "<sprite=Nowhere>")]
    public void UnknownLettersAndMarkupAreReported(string text, string? names)
    {
        // An empty content folder takes the place of the game's content until the test ends.
        using var content = new TestContent();
        var fault = new GlyphCheck().FaultIn(text);
        // No fault is reported as null. Otherwise the message must name the letter or tag that is
        // unknown.
        if (names is null) Assert.Null(fault);
        else Assert.Contains(names, fault);
    }

    [Fact]
    public void TheAtlasGrowsWithoutMovingItsCells()
    {
        GlyphAtlas.BeginFrame();
        var before = GlyphAtlas.Find(FontFace.Bold, 40, 100);
        var height = GlyphAtlas.Height;
        // Large glyphs fill the atlas until it has to grow. The loop starts at 41 to leave out
        // glyph 40, whose cell is compared.
        for (ushort glyph = 41; GlyphAtlas.Height == height; glyph++) GlyphAtlas.Find(FontFace.Bold, glyph, 200);
        Assert.Equal(before, GlyphAtlas.Find(FontFace.Bold, 40, 100));
    }

    /// <summary>
    /// While a picture grows, it is drawn into the atlas again every 16 pixels, here until it is 400 pixels high. If the atlas itself has
    /// to grow for that, the frame takes long.
    /// </summary>
    [Fact]
    public void AGrowingPictureTakesLittleRoomInTheAtlas()
    {
        // Cells left by other work would change where the new ones go, and so the measured height.
        GlyphAtlas.Clear();
        var picture = new Sprite { path = "M0 0h24v24H0Z" };
        // The list makes the 25 requests happen once and in order. Without it, Max and Min would
        // each repeat them.
        var cells = Enumerable.Range(1, 25).Select(step => GlyphAtlas.Find(picture, step * 16)).ToList();
        // The largest cell alone needs 400. Stacked on each other, all 25 sizes would need at
        // least 16 × 325 = 5200.
        Assert.InRange(cells.Max(static cell => cell.Y + cell.Height) - cells.Min(static cell => cell.Y), 400, 2000);
    }

    /// <summary>An emoji would be a dark shape if its colours were multiplied by that of the text. Its rim is that shape.</summary>
    [Theory]
    [InlineData("😀", false, true)]
    [InlineData("😀", true, false)]
    [InlineData("한", false, false)]
    public void AnEmojiKeepsItsColorsInADarkText(string letter, bool isRim, bool hasOwnColors)
    {
        UseSystemFont();
        _layout.Place(letter, new(20, false, TextAlignment.Left));
        var cell = GlyphAtlas.Find(_layout.Glyphs[0].Face, _layout.Glyphs[0].Glyph, 20, rim: isRim);
        // White leaves a picture's colours as they are when multiplied. Other glyphs, and the rim
        // of an emoji, take the black of the text.
        Assert.Equal(hasOwnColors ? Color.White : Color.Black, cell.Tint(Color.Black));
    }

    /// <summary>Uses a font with a few letters that the game's own font lacks.</summary>
    private static void UseSystemFont() =>
        SystemFonts.Source = static (_, _) => SKTypeface.FromFile(Path.Combine(AssetFolder.TestPath, "letters/other-letters.ttf"));

    /// <summary>Returns the characters of all lines, with a | between two lines.</summary>
    private string Letters(string text, float width)
    {
        _layout.Place(text, new(20, false, TextAlignment.Left, width));
        // Glyphs on one line share the same y. A line break has a glyph as well, so an empty line
        // forms a group, which Trim turns into an empty string.
        var lines = _layout.Glyphs.GroupBy(glyph => glyph.Position.Y)
            .Select(line => string.Concat(line.Select(glyph => text[glyph.Character])).Trim());
        return string.Join('|', lines);
    }
}

/*
 * Tests how the models of a figure change materials when it is hit, changes sides, drinks coffee
 * or dies. The constructor puts a hero on a floor and keeps its torso and tie, whose current
 * materials the tests read after letting the stage run. Most changes begin with a flash that is
 * white at once and over within 0.25 s, so tests look either directly after the call or once the
 * flash has passed. Staff from the clerk template serve where shirt, trousers and hair must
 * differ.
 */
namespace CornerOffice.Tests.Character;

public sealed class CharacterColorsTests : IDisposable
{
    /// <summary>The emission of a body in a white flash.</summary>
    private const float White = 1.3f;

    private readonly Stage _stage = new();
    private readonly GameObject _figure;
    private readonly CharacterColors _colors;
    private readonly Model _body;
    private readonly Model _tie;

    public CharacterColorsTests()
    {
        Figures.LayFloor();
        _figure = Figures.Spawn(0);
        _colors = _figure.RequireComponent<CharacterColors>();
        _body = _figure.Transform.Find("Torso")!.RequireComponent<Model>();
        _tie = _figure.Transform.Find("Spine2/Tie")!.RequireComponent<Model>();
    }

    /// <summary>
    /// Reads the material anew on each call, because a model may be given another one during a
    /// flash. The green part of the emission stands for the brightness.
    /// </summary>
    private float Light => _body.SharedMaterial.emission.G;

    public void Dispose() => _stage.End();

    [Fact]
    public void StaffBlinkInBothSidesColorsBeforeTheyChangeBack()
    {
        var clerk = Figures.Spawn(3, template: "clerk").RequireComponent<Unit>();
        var shirt = clerk.Transform.Find("Spine2")!.RequireComponent<Model>();
        _stage.Run(0.1f);
        var own = shirt.SharedMaterial;
        clerk.AssignNewFaction(FactionType.Neutral, 6);
        _stage.Run(0.3f);
        // Together with the 0.3 s for the first flash, the shirt must keep the new side's material
        // for 4.3 of the 6 seconds. The first blink then has to come within another half second.
        Assert.False(_stage.RunUntil(() => shirt.SharedMaterial == own, 4));
        for (var blink = 0; blink < 3; blink++)
        {
            Assert.True(_stage.RunUntil(() => shirt.SharedMaterial == own, 0.5f), $"blink {blink}");
            // The blinking is only a warning: the clerk still belongs to the new side while his
            // own shirt shows.
            Assert.Equal(FactionType.Neutral, clerk.Faction);
            Assert.True(_stage.RunUntil(() => shirt.SharedMaterial != own, 0.5f), $"blink {blink}");
        }
        _stage.Run(1);
        Assert.Equal((FactionType.Enemy, own), (clerk.Faction, shirt.SharedMaterial));
    }

    [Fact]
    public void AShirtShowsTheSideForAWhileAndClothesFlashAndTurnGrey()
    {
        var clerk = Figures.Spawn(3, template: "clerk").RequireComponent<Unit>();
        var (shirt, trousers, hair) = (Part("Spine2"), Part("Torso"), Part("Head/Hair"));
        _stage.Run(0.1f);
        var (white, dark) = (shirt.SharedMaterial, trousers.SharedMaterial);
        // Makes sure that shirt and trousers start out clearly different, since the checks below
        // tell them apart by their materials.
        Assert.True(white.color.G > 2 * dark.color.G);

        clerk.AssignNewFaction(FactionType.Hero, 3);
        Assert.All([shirt, trousers, hair], part => Assert.Equal(White, part.SharedMaterial.emission.G, 0.01f));
        _stage.Run(0.5f);
        // Only the shirt takes over the material of the hero's torso. The trousers return to their
        // own after the flash.
        Assert.Equal((_body.SharedMaterial, dark), (shirt.SharedMaterial, trousers.SharedMaterial));
        // This ends 3.3 s after the change: 3 s on the new side and 0.3 s for the flash back.
        _stage.Run(2.8f);
        Assert.Equal(white, shirt.SharedMaterial);

        clerk.Movement.CharacterColors.Fade();
        _stage.Run(3.3f);
        // Hair is tinted with the colour of its own part and the shirt with white, yet both must
        // give the same red. The grey thus overrides the colours of the parts.
        Assert.Equal(shirt.SharedMaterial.Tint(Color.White).R, hair.SharedMaterial.Tint(hair.Parts[0].color).R, 0.01f);

        Model Part(string path) => clerk.Transform.Find(path)!.RequireComponent<Model>();
    }

    [Fact]
    public void APlayersHeroHasThePlayersColors()
    {
        var third = GameSettings.Colors.GetPlayerColors(2);
        _colors.SetColorConfig(third);
        _stage.Frame();
        // Compares the instances, so a figure at rest must wear the configured material itself and
        // not a copy.
        Assert.Same(third.bodyMaterial, _body.SharedMaterial);
        Assert.Same(third.tieMaterial, _tie.SharedMaterial);
        Assert.Equal(third.damageTextColor, _colors.DamageNumberColor);
    }

    [Theory]
    [InlineData(FactionType.Enemy, "EnemyBody", "EnemyTie")]
    [InlineData(FactionType.Neutral, "NeutralBody", "NeutralTie")]
    [InlineData(FactionType.None, "HeroBody", "HeroTie")]
    public void AFigureThatChangesSidesChangesColorsInAFlash(FactionType side, string body, string tie)
    {
        _stage.Frame();
        _figure.RequireComponent<Unit>().AssignOriginalFaction(side);
        _colors.AssignColors(_figure.RequireComponent<Unit>());
        // Assigning colours only prepares the new materials, and the figure wears the old ones
        // until a flash covers the change. A figure of no side gets the hero's colours.
        Assert.Equal("HeroBody", _body.SharedMaterial.Name);

        _colors.Flash();
        _stage.Run(0.25f);
        Assert.Equal((body, tie), (_body.SharedMaterial.Name, _tie.SharedMaterial.Name));
    }

    [Fact]
    public void AHitFlashesWhiteOnlyOnTheBodyThatWasHit()
    {
        // A second hero at rest gives off the same light as the first. If a flash altered a
        // material that both wear, this one would light up too.
        var other = Figures.Spawn(3).Transform.Find("Torso")!.RequireComponent<Model>();
        _stage.Frame();
        var rest = Light;
        _colors.Flash();
        Assert.Equal(White, Light);
        _stage.Run(0.1f);
        Assert.InRange(Light, rest + 0.1f, White - 0.1f);
        // A second hit during the fading starts again at full white instead of going on from the
        // dimmed value.
        _colors.Flash();
        Assert.Equal(White, Light);
        Assert.Equal(rest, other.SharedMaterial.emission.G);

        _stage.Run(0.25f);
        Assert.Equal(rest, Light);
    }

    [Fact]
    public void ANameOverAHeadDoesNotFlashWithIt()
    {
        var credited = Figures.Spawn(3, template: "credited");
        // The plate is a model below the figure in the hierarchy, so a flash of all child models
        // would reach it unless it is left out.
        var plate = credited.GetComponentInChildren<FloatingNote>(true)!.GetComponentInChildren<Model>(true)!;
        _stage.Frame();
        credited.RequireComponent<CharacterColors>().Flash();
        Assert.Equal(0, plate.SharedMaterial.emission.G);
    }

    /// <summary>After a flash with <c>coffeeGlow</c>, a hero goes on glowing.</summary>
    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void CoffeeGlowsInThePlayersOwnColorUntilTheNextHit(int player)
    {
        _colors.SetColorConfig(GameSettings.Colors.GetPlayerColors(player));
        _stage.Frame();
        var own = _body.SharedMaterial.color;
        var rest = Light;
        _colors.Flash(true);
        _stage.Run(3);
        var light = _body.SharedMaterial.emission;
        Assert.True(light.G > 2 * rest);
        // Compares the ratio of blue to red in the glow with that in the body's colour, which
        // leaves brightness out. With a colour of 0.2 red and 0.6 blue, a glow of 0.5 and 1.5
        // gives 3 / 3 = 1.
        Assert.InRange(light.B / light.R / (own.B / own.R), 0.8f, 1.2f);
        // A flash without coffee ends the glow, so the light is back at its resting value
        // afterwards.
        _colors.Flash();
        _stage.Run(0.25f);
        Assert.Equal(rest, Light);
    }

    [Fact]
    public void AFigureStaysBrightUntilItsColorsAreReset()
    {
        _stage.Frame();
        _colors.GrowBrighter();
        _stage.Run(0.1f);
        // The light rises gradually here, unlike in a flash, and then stays at full white until
        // the reset. The reset works at once, without a frame in between.
        Assert.InRange(Light, 0.3f, White - 0.1f);
        _stage.Run(2);
        Assert.Equal(White, Light, 0.001f);
        _colors.ResetColors();
        Assert.True(Light < 0.2f);
    }

    [Fact]
    public void ACorpseStaysGreyIfItIsHitAndIsFadedAfterSixSeconds()
    {
        _stage.Frame();
        _colors.Fade();
        _stage.Run(3.3f);
        var grey = _body.SharedMaterial;
        // A grey corpse still gives off a little light, of which 0.165 is the green part.
        Assert.Equal(0.165f, grey.emission.G, 0.001f);
        // Even pure red comes out with nearly equal red and blue, so the grey hardly lets the
        // colour of a part through.
        Assert.True(MathF.Abs(grey.Tint(Color.Red).R - grey.Tint(Color.Red).B) < 0.1f);
        Assert.Equal(grey.Tint(Color.White).R, _tie.SharedMaterial.Tint(Color.White).R, 0.001f);

        _colors.Flash();
        // The hit comes at 3.3 s, so this run ends at 5.8 s and the next at 6.1 s, on either side
        // of the six seconds. The hit neither restores the colours nor delays the end.
        _stage.Run(2.5f);
        Assert.Equal(0.165f, Light, 0.001f);
        Assert.False(_colors.FinishedFading);
        _stage.Run(0.3f);
        Assert.True(_colors.FinishedFading);
    }
}

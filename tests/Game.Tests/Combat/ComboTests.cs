/*
 * Feeds hits, misses and pauses to the ring's combo counter and checks its count, level, damage
 * and captions. Some tests call the counter directly, others let the hero strike and wait for the
 * result. Purchases go through Buy, which has to come before the hits, because the count and its
 * level depend on them. After a change to the count, a frame must run before the level or the
 * captions are read.
 */
namespace CornerOffice.Tests.Combat;

/// <summary>How hits in a row make a combo, what it gives, and how it ends.</summary>
public sealed class ComboTests : IDisposable
{
    private readonly Ring _ring = new();

    private ComboCounter Combo => _ring.Combo;

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 1)]
    [InlineData(39, 3)]
    [InlineData(40, 4)]
    [InlineData(55, 4)]
    public void EveryTenHitsAddDamageAndForceUpToLevelFour(int hits, int level)
    {
        // Both expansions are needed here: without the second, the count would stop at 20 and the
        // level at 2.
        Buy(ExpansionData.AccountsDepartment, ExpansionData.CreativeAccounting);
        Combo.IncreaseComboCount(hits);
        _ring.Frame();
        // The level is a tenth of the hits, rounded down and capped: 39 gives 3, and 55 gives 4
        // rather than 5.
        Assert.Equal(level, Combo.ComboLevel);

        var fist = ScriptableEnum.GetValue<DamageData>("Punch Damage");
        Assert.Equal(fist.baseDamage + level, fist.GetDamage(_ring.Hero.Hero, _ring.Send(5).Health));
        // Force grows by a quarter of the base value per level, from twice the base at level 0 to
        // three times at level 4. The minus sign undoes the direction of -1.
        Assert.Equal((2 + 0.25f * level) * fist.extraForce.X, -fist.GetExtraForce(1, -1, _ring.Hero.Hero).X, 0.001f);
    }

    /// <summary>One expansion shows the counter, and another lets it count beyond 20.</summary>
    [Fact]
    public void TheComboCounterIsHiddenOrStopsAtTwentyWithoutItsExpansions()
    {
        Assert.False(Combo.GameObject.ActiveSelf);
        Combo.IncreaseComboCount(30);
        _ring.Frame();
        // Without expansions the hits are counted past 20, but they earn no level.
        Assert.Equal((30, 0), (Combo.CurrentCombo, Combo.ComboLevel));

        Combo.ResetComboCount();
        Buy(ExpansionData.AccountsDepartment);
        for (var i = 0; i < 30; i++) Combo.HitWithMove();
        _ring.Frame();
        Assert.Equal((20, 2), (Combo.CurrentCombo, Combo.ComboLevel));
        Assert.True(IsSaid("Limit") && !IsSaid("Word"));
        Combo.ResetComboCount();
        _ring.Frame();
        Assert.True(IsSaid("Word") && !IsSaid("Limit"));

        bool IsSaid(string caption) => Combo.Transform.Find(caption)!.GameObject.ActiveSelf;
    }

    /// <summary>Each style counts only one of the events in <c>Start</c>.</summary>
    [Theory]
    [InlineData("Perfectionist", 3, 0, 3)]
    [InlineData("Bezerker", 3, 3, 0)]
    [InlineData("Cowboy", 3, 3, 2)]
    [InlineData("Daredevil", 3, 3, 3)]
    public void TheComboStyleDecidesWhatAMissAndAPauseCost(string style, int before, int afterMiss, int afterCooldown)
    {
        Buy(ExpansionData.AccountsDepartment);
        Combo.AssignComboStyle(ScriptableEnum.GetValue<ComboStyle>(style));
        Start();
        Combo.MissAMove();
        Assert.Equal(afterMiss, Combo.CurrentCombo);
        Combo.ResetComboCount();
        Start();
        // Slightly longer than the style's own cooldown. A Cowboy loses one hit by then, from 3 to
        // 2, while a Perfectionist loses none.
        _ring.Run(Combo.ComboStyle.comboCooldown + 0.1f);
        Assert.Equal(afterCooldown, Combo.CurrentCombo);

        void Start()
        {
            for (var i = 0; i < before; i++)
            {
                // Three events happen in each round, yet the count must rise by one only, which
                // the check after the loop confirms.
                Combo.HitWithMove();
                Combo.FireAGun();
                Combo.EnemyMissesWithAMove();
            }
            Assert.Equal(before, Combo.CurrentCombo);
        }
    }

    /// <summary>A blow that hits an obstacle or takes a present is neither a miss nor a hit.</summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("file-trolley", 5)]
    [InlineData("office-chair", 5)]
    [InlineData("present-health", 5)]
    public void OnlyABlowThatHitsNothingEndsACombo(string? thing, int after)
    {
        _ring.Send(9);
        // The lowered health leaves the hero something to gain from a present.
        _ring.Hero.Health.SetCurrentHealth(3);
        if (thing != null) EngineObject.Instantiate(Assets.Find<GameObject>(thing)!, new(0.95f, 0.05f), Quaternion.Identity);
        _ring.Run(0.55f);
        Combo.IncreaseComboCount(5);
        _ring.Play("Kick");
        _ring.Run(2);
        Assert.Equal(after, Combo.CurrentCombo);
    }

    /// <summary>Asking for one double hit while three are left changes nothing.</summary>
    [Fact]
    public void OnlyTheGivenNumberOfHitsCountsDouble()
    {
        for (var i = 0; i < 10; i++) Combo.HitWithMove();
        Combo.SetDoubleDamageFor(3);
        Combo.SetDoubleDamageFor(1);
        // Each multiplier is read right after its hit. If the second request replaced the first,
        // the result would be 2, 1, 1, 1; if they added up, the fourth value would be 2 as well.
        Assert.Equal([2, 2, 2, 1], Enumerable.Range(0, 4).Select(_ =>
        {
            Combo.HitWithMove();
            return Combo.GetDamageMultiplier();
        }));
    }

    [Fact]
    public void AHeroGlowsUntilTheLastDoubleHitHasLanded()
    {
        var worker = _ring.SendSturdy(0.8f)[0];
        var body = _ring.Hero.Transform.Find("Torso")!.RequireComponent<Model>();
        var dark = body.SharedMaterial.emission;
        Combo.SetDoubleDamageFor(1);
        // A flash changes the same colours for a moment. The glow must still be there a second
        // later.
        _ring.Hero.Movement.CharacterColors.Flash();
        _ring.Run(1);
        Assert.NotEqual(dark, body.SharedMaterial.emission);
        _ring.Play("Punch");
        _ring.WaitFor(() => worker.Health.NormalizedHealth < 1, 1);
        _ring.Run(1);
        // The material must return to the very colour it had before the double hit was granted.
        Assert.Equal(dark, body.SharedMaterial.emission);
    }

    private void Buy(params ExpansionData[] expansions)
    {
        Saves.Load();
        foreach (var expansion in expansions) GameSaveDataController.GetLevelData(LevelManager.Level)!.SetExpansionPurchased(expansion);
        // The event is raised by hand to announce the purchases. It needs a subscriber, since
        // calling it without one would throw.
        PlayerManager.OnPlayersChangedEvent!();
    }
}

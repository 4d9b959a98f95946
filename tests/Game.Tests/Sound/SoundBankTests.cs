/*
 * Checks how sound banks choose clips, turn an impact's speed into a volume, limit how often they
 * play and take over default values. A test writes a small bank definition into a TestContent and
 * finds the bank by its name, or creates one in code, and then calls it directly. The Stage
 * supplies the frames and the logged errors. xUnit creates the class anew for each test case, so
 * no stage outlives its test, and a using content is disposed before Dispose ends the stage.
 */
using static CornerOffice.Sound.SingleSoundBank;

namespace CornerOffice.Tests.Sound;

public sealed class SoundBankTests : IDisposable
{
    /// <summary>
    /// One-letter names let a plain string describe both the content of a bank and the order in
    /// which its clips come. The samples are silent, since the tests compare names, not sound.
    /// </summary>
    private static readonly AudioClip?[] _clips = [.. "ABC".Select(name => new AudioClip($"{name}", new short[4800]))];

    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    /// <summary>
    /// A space in <paramref name="clips"/> is an entry without a clip. A hyphen in <paramref name="expected"/> means that the bank
    /// returns no clip.
    /// </summary>
    [Theory]
    [InlineData(ClipSelectionMode.ClampedSequence, "ABC", "ABCCC")]
    [InlineData(ClipSelectionMode.ClampedSequence, "AB ", "AB---")]
    [InlineData(ClipSelectionMode.LoopingSequence, "AB C", "ABCABC")]
    [InlineData(ClipSelectionMode.Random, " A ", "AAAAA")]
    [InlineData(ClipSelectionMode.Shuffle, "  ", "--")]
    public void ClipsComeInTheOrderOfTheirMode(ClipSelectionMode mode, string clips, string expected)
    {
        using var content = new TestContent(("data/bank.yaml", $"EffectSoundBank: {{ Bank: {{ clipSelection: {mode} }} }}"));
        var bank = Assets.Find<EffectSoundBank>("Bank")!;
        // No clip is named " ", so Array.Find returns null for a space: "AB C" becomes A, B, null,
        // C.
        bank.SetClips([.. clips.Select(name => Array.Find(_clips, clip => clip!.Name == $"{name}"))]);
        // The bank is asked once for each expected character. A clamped sequence stays on its last
        // entry even if that is empty, hence "AB---", while a looping one skips empty entries.
        Assert.Equal(expected, string.Concat(expected.Select(_ => bank.GetNextClip()?.Name ?? "-")));
    }

    [Fact]
    public void AShuffledBankPlaysEachClipBeforeAnyComesAgain()
    {
        using var content = new TestContent(("data/bank.yaml", "EffectSoundBank: { Bank: { clipSelection: Shuffle } }"));
        var bank = Assets.Find<EffectSoundBank>("Bank")!;
        bank.SetClips(_clips);
        // Sorting allows any order within a round of three but no repeats: A, A, B would fail.
        for (var round = 0; round < 5; round++) Assert.Equal(["A", "B", "C"], _clips.Select(_ => bank.GetNextClip()!.Name).Order());
    }

    [Theory]
    [InlineData(1, 0.2f)]
    [InlineData(2, 0.2f)]
    [InlineData(3.5f, 0.6f)]
    [InlineData(5, 1)]
    [InlineData(50, 1)]
    public void AHarderImpactIsLouder(float speed, float volume)
    {
        using var content = new TestContent(("data/bank.yaml",
            "ImpactSoundBank: { Bank: { volumeRange: [0.2, 1], velocityRange: [2, 5] } }"));
        // Speeds from 2 to 5 map linearly to volumes from 0.2 to 1 and are clamped outside. 3.5 is
        // halfway, so 0.2 + 0.5 * 0.8 = 0.6.
        Assert.Equal(volume, Assets.Find<ImpactSoundBank>("Bank").Play(speed)!.BaseVolume, 0.0001f);
    }

    /// <summary>The cooldown counts real seconds. Even with a cooldown of 0, a bank plays only once per frame.</summary>
    [Fact]
    public void ASoundBankPlaysNothingDuringItsCooldown()
    {
        using var content = new TestContent(("data/bank.yaml", "EffectSoundBank: { Slow: { cooldown: 0.5 }, Quick: { } }"));
        var (slow, quick) = (Assets.Find<EffectSoundBank>("Slow"), Assets.Find<EffectSoundBank>("Quick"));
        Assert.NotNull(quick.Play());
        Assert.Null(quick.Play());
        Assert.NotNull(slow.Play());
        // With game time stopped, the cooldown can end only by real time: 0.4 s is short of 0.5 s,
        // 0.6 s is past it.
        Time.Scale = 0;
        _stage.Run(0.4f);
        Assert.NotNull(quick.Play());
        Assert.Null(slow.Play());
        _stage.Run(0.2f);
        Assert.NotNull(slow.Play());
        // Play must be an extension method for this to work: a missing bank yields null instead of
        // an exception.
        Assert.Null(((EffectSoundBank?)null).Play());
    }

    [Fact]
    public void AnImpactWithoutASpeedHasFullVolumeAndLogsAnError()
    {
        using var content = new TestContent(("data/bank.yaml", "ImpactSoundBank: { Bank: { volumeRange: [0, 1] } }"));
        // Only a position is passed, so the bank has no speed to work with. As its range starts at
        // 0, full volume can't be mistaken for the lowest one.
        var sound = Assets.Find<SoundBank>("Bank").Play(Vector3.Zero);
        Assert.Equal(1, Assert.IsType<ImpactSoundInstance>(sound).BaseVolume);
        Assert.Contains("No velocity for impact sound", Assert.Single(_stage.TakeErrors()));
    }

    [Fact]
    public void ANewSoundBankCanTakeTheProjectsDefaultValues()
    {
        using var content = new TestContent(("data/bank.yaml", """
            DefaultSoundBankValues: { Default Sound Bank Values: { impactBank: { Cooldown: 3, VelocityRange: [1, 9] } } }
            """));
        var bank = DataAsset.Create<ImpactSoundBank>();
        bank.Reset();
        Assert.Equal((3, 1, 9), (bank.Cooldown, bank.VelocityRange.Min, bank.VelocityRange.Max));
    }
}

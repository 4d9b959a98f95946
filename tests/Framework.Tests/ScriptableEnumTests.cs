/*
 * Checks how enum-like assets are found by name, index and identifier, how masks and dictionaries
 * store them, and how settings objects are loaded. xUnit builds a new instance for each test, so
 * the field initialisers give each one a fresh stage and the same small YAML content. The stage
 * also collects the errors that some tests read afterwards. The empty classes at the end give the
 * content, and the failing lookups, types to refer to.
 */
namespace CornerOffice.Framework.Tests;

public sealed class ScriptableEnumTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly TestContent _content = new(("data/hits.yaml", """
        Hit:
          Slap:
          Kick: { guid: 0123456789abcdef0123456789abcdef }
        HardHit:
          Hammer:
        SoloSettings:
          Anything: { volume: 3 }
        """));

    public void Dispose()
    {
        _content.Dispose();
        _stage.Dispose();
    }

    [Fact]
    public void ValuesAreFoundByNameIndexAndIdentifier()
    {
        var slap = ScriptableEnum.GetValue<Hit>("Slap");
        // Asking for a base type also returns the values of its subclasses, after its own: Slap,
        // Kick, then Hammer at position 2.
        Assert.Equal(["Slap", "Kick", "Hammer"], ScriptableEnum.GetValues<Hit>().Select(value => value.Name));
        Assert.Same(ScriptableEnum.GetValue<HardHit>("Hammer"), ScriptableEnum.GetValue<Hit>(2));
        // Index counts within a value's own type. Hammer is at position 2 among the Hit values,
        // but its Index is 0 because it is the first HardHit.
        Assert.Equal((0, 0, 3), (slap.Index, ScriptableEnum.GetValue<Hit>("Hammer").Index, ScriptableEnum.GetCount<Hit>()));
        Assert.Equal([typeof(Hit), typeof(HardHit)], ScriptableEnum.GetAllTypes());

        Assert.Equal(32, slap.GUID.Length);
        Assert.Same(slap, ScriptableEnum.GetValueFromGUID(slap.GUID));
        Assert.Equal("Kick", ScriptableEnum.GetValueFromGUID("0123456789abcdef0123456789abcdef").Name);

        // Names are case-sensitive, so "slap" doesn't find Slap.
        Assert.Equal("No ScriptableEnum value with name: slap",
            Assert.Throws<KeyNotFoundException>(() => ScriptableEnum.GetValue<Hit>("slap")).Message);
        Assert.StartsWith("No ScriptableEnum values of type: Unused",
            Assert.Throws<ArgumentException>("type", () => ScriptableEnum.GetValue<Unused>("Slap")).Message);
        // A type without values makes a single lookup throw, but a request for the whole list just
        // returns nothing.
        Assert.Empty(ScriptableEnum.GetValues<Unused>());
        Assert.Empty(ScriptableEnum.GetValues(typeof(ScriptableEnum)));
    }

    [Fact]
    public void RuntimeValuesLastUntilTheNextReload()
    {
        var made = ScriptableEnum.CreateRuntimeValue<HardHit>("Anvil");
        Assert.Same(made, ScriptableEnum.GetValue<HardHit>("Anvil"));
        // Anvil follows Hammer, so its Index is 1, and the count for the base type rises from 3 to
        // 4.
        Assert.Equal((1, 4), (made.Index, ScriptableEnum.GetCount<Hit>()));
        ScriptableEnum.MarkAssetsForReload();
        Assert.Throws<KeyNotFoundException>(() => ScriptableEnum.GetValue<HardHit>("Anvil"));
    }

    [Fact]
    public void DuplicateIdentifiersAreReported()
    {
        using var doubled = new TestContent(("data/hits.yaml", """
            Hit:
              Slap: { guid: 0123456789abcdef0123456789abcdef }
              Kick: { guid: 0123456789abcdef0123456789abcdef }
            """));
        Assert.Collection(Assets.Check(), mistake => Assert.Contains("Kick", mistake), mistake => Assert.Contains("Slap", mistake));
        // With two claimants for one identifier, the value that comes first in the content wins.
        Assert.Equal("Slap", ScriptableEnum.GetValueFromGUID("0123456789abcdef0123456789abcdef").Name);
        Assert.Contains("have the same identifier", _stage.Errors[^1]);
    }

    [Fact]
    public void MasksHoldSomeValuesOrAll()
    {
        var mask = new ScriptableEnumMask<Hit>();
        Assert.True(mask.IsNothing);
        mask.Add(ScriptableEnum.GetValue<Hit>("Kick"));
        // Each bit stands for a position in the list of values: Kick is at 1, so the mask is 1 <<
        // 1 = 2.
        Assert.Equal((2, 1, false), (mask.GetBitMask(), mask.Count, mask.Contains(ScriptableEnum.GetValue<Hit>("Slap"))));
        // 7 is 1 + 2 + 4, which covers all three values.
        mask.SetFromBitMask(7);
        Assert.Equal((true, 3, 3), (mask.IsEverything, mask.Count, mask.GetRawValues().Length));

        var sounds = new ScriptableEnumDictionary<Hit, string> { [ScriptableEnum.GetValue<Hit>("Kick")] = "thud" };
        Assert.Equal("thud", sounds[1]);
    }

    [Fact]
    public void SettingsAreFoundByTypeAndMissingOnesReported()
    {
        // This must come before Instance is read, because that read loads the settings.
        // HasInstance itself loads nothing.
        Assert.False(SoloSettings.HasInstance);
        Assert.Equal(3, SoloSettings.Instance!.volume);
        Assert.Null(MissingSettings.Instance);
        Assert.Contains("MissingSettings", Assert.Single(_stage.Errors));
        Assert.Equal("Assets/Resources/Missing Settings.asset", ProjectSettingsObject<MissingSettings>.ASSET_PATH);
    }
}

public class Hit : ScriptableEnum;

public sealed class HardHit : Hit;

public sealed class Unused : ScriptableEnum;

public sealed class SoloSettings : ScriptableObjectSingleton<SoloSettings>
{
    public int volume;
}

public sealed class MissingSettings : ScriptableObjectSingleton<MissingSettings>;

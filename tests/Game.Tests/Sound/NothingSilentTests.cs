/*
 * Searches the loaded content instead of playing it. All gathers components from scenes and
 * templates, and Has reads a field of a component by reflection to see whether an object is
 * assigned. The tests collect offenders and expect an empty list, so a failure names what lacks a
 * sound. The last test goes the other way and looks for sounds that no content mentions.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace CornerOffice.Tests.Sound;

/// <summary>In all content of the game, everything that players expect to hear has a sound, and every sound is used.</summary>
public sealed class NothingSilentTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly TestContent _content = TestContent.OfTheGameAlone();

    public void Dispose()
    {
        _content.Dispose();
        _stage.End();
    }

    [Fact]
    public void EveryComponentThatNeedsASoundHasIt()
    {
        (Type type, string sound, string? onlyWith)[] duties =
        [
            (typeof(ProjectileDamageDealer), "_bodyImpactSound", "_damage"),
            (typeof(Weapon), "_fireSound", "projectile"),
            (typeof(Explosion), "_explosionSound", null),
            (typeof(BreakableProp), "_breakSound", null),
            (typeof(GlassShatter), "_shatterSound", null),
            (typeof(Elevator), "_openDoorSound", null),
            (typeof(Elevator), "_closeDoorSound", null),
            (typeof(PromotionDoor), "_openDoorSound", null),
            (typeof(DoorController), "_doorCloseSound", null),
            (typeof(TrapTrigger), "_sound", null),
            (typeof(BonusPresent), "_sound", null),
            (typeof(WeaponCollectable), "_sound", null),
            (typeof(MenuButton), "clickSound", null),
            (typeof(BodyPartSound), "_softHit", null),
            (typeof(BodyPartSound), "_hardHit", null),
        ];
        // The list is built once, because walking through all scenes and templates again for each
        // duty would be slow.
        var parts = All<Component>().ToList();
        Assert.All(duties, duty =>
        {
            var (type, sound, onlyWith) = duty;
            // A duty with a third entry applies only to parts that have that field set: a Weapon
            // needs a fire sound only if it has a projectile.
            var obliged = parts.FindAll(part => type.IsInstanceOfType(part) && (onlyWith is null || Has(type, part, onlyWith)));
            // A duty that matches no part would pass without checking anything.
            Assert.NotEmpty(obliged);
            // Turns the offenders into paths, so that the failure message shows where they are.
            Assert.Empty(obliged.FindAll(part => !Has(type, part, sound)).ConvertAll(MenuHands.PathOf));
        });
    }

    /// <summary>
    /// Damage is found both as assets of its own and inside movement states. States without damage
    /// data, and damage of zero, do not match the pattern and are skipped.
    /// </summary>
    [Fact]
    public void EveryBlowOfALimbOrTheHeadHasItsSound() => Assert.Empty(
        from damage in Assets.All<DamageData>().Concat(Assets.All<CharacterMovementState>().Select(state => state.damageData))
        where damage is { baseDamage: > 0, sourceType: DamageSourceType.Arm or DamageSourceType.Leg or DamageSourceType.Head }
        where damage.dealDamageToBodySound == null
        select damage.Name);

    /// <summary>
    /// Cards, and components that react to the players' cursors, play sounds of their own, so their buttons need no
    /// <see cref="ButtonSound"/>.
    /// </summary>
    [Fact]
    public void EveryButtonPlaysASound() => Assert.Empty(
        from button in All<Button>()
        where !button.GetComponents<Component>().Any(part => part is ButtonSound or IMultiplePlayerCursorHandler or CardAnimator)
        select MenuHands.PathOf(button));

    [Fact]
    public void EverySoundBankAndEveryAudioClipIsUsed()
    {
        var files = Directory.GetFiles(AssetFolder.Path, "*.yaml", SearchOption.AllDirectories);
        var content = string.Join('\n', files.Select(File.ReadAllText));
        // Collects capitalised values that follow a colon, bracket or comma and end at a
        // delimiter: "[Hit Hard, Kick]" gives "Hit Hard" and "Kick". A key is followed by a colon,
        // which is no such delimiter, so the definition of a bank does not count as its use.
        var values = Regex.Matches(content, @"(?<=[:\[,] *)[A-Z][\w ]*?(?= *[,\]}#\r\n])").Select(match => match.Value).ToHashSet();
        var banks = Assets.All<SoundBank>();
        // A bank that only code refers to by name is reported as well, because only the content is
        // searched.
        Assert.Empty(banks.Select(bank => bank.Name).Except(values));
        Assert.Empty(
            from clip in Assets.All<AudioClip>()
            where !values.Contains(clip.Name) && !banks.OfType<SingleSoundBank>().Any(bank => bank.IndexOf(clip) >= 0)
            select clip.Name);
    }

    /// <summary>
    /// Returns the components of all scenes and templates. Base templates are left out, because the templates that are made from them
    /// contain the same components.
    /// </summary>
    private static IEnumerable<T> All<T>() where T : Component => Assets.Library.Scenes.Select(Assets.Library.FindScene)
        .Concat(Assets.Library.Templates.Where(name => !Assets.Library.IsInherited(name)).Select(Assets.Find<GameObject>))
        .SelectMany(root => root!.GetComponentsInChildren<T>(includeInactive: true));

    /// <summary>
    /// The field is looked up in the type that the duty names, not in the part's own class, because
    /// reflection does not return private fields inherited from a base class. A name that does not
    /// exist throws, so a renamed field cannot go unnoticed.
    /// </summary>
    private static bool Has(Type type, object thing, string field) =>
        type.GetField(field, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.GetValue(thing) is EngineObject;
}

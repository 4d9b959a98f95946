/*
 * Checks the word helpers and the small reflection helpers: plurals, ordinals, changes of
 * notation, lookups of enum values, types and fields by name, and the values that field attributes
 * work out. The tests call static methods or build attributes directly, so they need neither a
 * stage nor content.
 */
namespace CornerOffice.Framework.Tests;

public sealed class WordTests
{
    [Theory]
    [InlineData("bus", "buses")]
    [InlineData("query", "queries")]
    [InlineData("knife", "knives")]
    [InlineData("wolf", "wolves")]
    [InlineData("matrix", "matrices")]
    [InlineData("ox", "oxen")]
    [InlineData("quiz", "quizzes")]
    [InlineData("Person", "People")]
    [InlineData("fish", "fish")]
    [InlineData("analysis", "analyses")]
    public void NounsConvertToPluralAndBack(string one, string many)
    {
        // Each pair is checked in both directions, so a plural rule needs a matching singular
        // rule. Irregular words keep their capital, as in Person and People.
        Assert.Equal(many, StringUtils.Pluralise(one));
        Assert.Equal(one, StringUtils.Singularise(many));
    }

    [Fact]
    public void NumbersBecomeOrdinalsAndNamesChangeTheirNotation()
    {
        // Negative numbers always end in "th".
        Assert.Equal(["1st", "2nd", "3rd", "11th", "21st", "102nd", "-1th"],
            new[] { 1, 2, 3, 11, 21, 102, -1 }.Select(StringUtils.Ordinalize));
        // A count of 1 keeps the singular, and the last argument puts an article in front of it.
        Assert.Equal(("an apple", "apples"), (StringUtils.Pluralise("apple", 1, true), StringUtils.Pluralise("apple", 2)));
        Assert.Equal("some_xml_parser", StringUtils.Inflector.Underscore("SomeXMLParser"));
        Assert.Equal("Man From The Boondocks", StringUtils.Inflector.Titleize("man_from_the_boondocks"));
        Assert.Equal("someTitle", StringUtils.Inflector.Camelize("some_title"));
        // The suffix is chosen by the number 7 but attached to the given text, so leading zeros
        // survive.
        Assert.Equal("007th", StringUtils.Inflector.Ordanize(7, "007"));
    }

    [Theory]
    [InlineData("Foot", "Feet")]
    [InlineData("tooth", "teeth")]
    [InlineData("rice", "rice")]
    [InlineData("desk", null)]
    public void OnlyTheLastPluralRuleThatFitsAWordIsApplied(string word, string? expected)
    {
        // Both rules fit "Foot", and the later one wins. Its $1 puts back the letter that was
        // matched, so "Foot" becomes "Feet"; matching ignores case. "rice" fits neither rule yet
        // comes back unchanged as a word without a plural, while "desk" gives null.
        StringUtils.Inflector.Rule[] rules = [new("oo", "wrong"), new("(f|t)oot", "$1eet")];
        Assert.Equal(expected, StringUtils.Inflector.ApplyRules(rules, word));
    }

    [Fact]
    public void EnumValuesTypesAndFieldsAreFoundByName()
    {
        Assert.Equal((3, PlayerPrefsValueType.String),
            (EnumUtils.GetCount<PlayerPrefsValueType>(), EnumUtils.GetNextValueWrapped(PlayerPrefsValueType.Float)));
        Assert.True(EnumUtils.TryParse(typeof(PlayerPrefsValueType), "Int", out var found)
            && (PlayerPrefsValueType)found == PlayerPrefsValueType.Int);
        // Names are case-sensitive, and a missing type gives false instead of an exception.
        Assert.False(EnumUtils.TryParse(typeof(PlayerPrefsValueType), "int", out _) || EnumUtils.TryParse(null, "Int", out _));
        Assert.Equal(typeof(BlendMode), TypeUtils.GetTypeFromName("CornerOffice.Framework.BlendMode"));
        Assert.Equal(["_min", "_max"], TypeUtils.GetSerializedFields<FloatRange>().Select(field => field.Name));
    }

    [Fact]
    public void FieldAttributesReturnTheirValues()
    {
        // As whole numbers, the limits 0.5 and 2.5 become 0 and 2. With just a minimum, the upper
        // limit is the largest int.
        Assert.Equal((0, 2, int.MaxValue),
            (new ClampAttribute(0.5f, 2.5f).MinInt, new ClampAttribute(0.5f, 2.5f).MaxInt, new MinValueAttribute(1).MaxInt));
        Assert.Equal(["Assets/Prefabs"], new PrefabDropdownAttribute(true).Paths!);
        Assert.Throws<ArgumentException>(() => new PrefabDropdownAttribute(typeof(string)));
        // The condition reads the named member of the object that it is given: the Length of "abc"
        // is 3, so it equals 3 and not 4.
        Assert.True(new ExposeIfAttribute("Length", 3).EvaluateCondition("abc")
            && !new ExposeIfAttribute("Length", 4).EvaluateCondition("abc"));
        // A member that doesn't exist counts as a fulfilled condition, so a wrong name exposes the
        // field instead of hiding it.
        Assert.True(new ExposeIfAttribute("nothing").EvaluateCondition("abc"));
    }
}

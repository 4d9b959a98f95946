/*
 * Checks the text helpers with fixed inputs and exact outputs: titles, numbers in words, clock
 * times, cutting, counting and cleaning. The helpers are static and the tests share no state, so
 * no stage or content is needed.
 */
namespace CornerOffice.Framework.Tests;

public sealed class StringTests
{
    /// <summary>
    /// A space is inserted where a capital follows a small letter, so "myABCTest" is split once and
    /// the run of capitals stays whole. Underscores vanish without leaving a space.
    /// </summary>
    [Theory]
    [InlineData("RuntimeSoundPool", "Runtime Sound Pool")]
    [InlineData("sound pool", "Sound Pool")]
    [InlineData("myABCTest", "My ABCTest")]
    [InlineData("Level 2", "Level 2")]
    [InlineData("Sound_pool", "Soundpool")]
    [InlineData("__", "")]
    [InlineData(null, "")]
    public void IdentifiersBecomeTitles(string? input, string title) => Assert.Equal(title, StringUtils.Titelize(input));

    /// <summary>
    /// "and" introduces a final part below one hundred, as in 110 or 1000005, and is absent from
    /// 2100. The smallest int is a case of its own because its positive counterpart doesn't fit in
    /// an int.
    /// </summary>
    [Theory]
    [InlineData(0, "zero")]
    [InlineData(-3, "negative three")]
    [InlineData(42, "forty-two")]
    [InlineData(110, "one hundred and ten")]
    [InlineData(2100, "two thousand one hundred")]
    [InlineData(1000005, "one million and five")]
    [InlineData(1001000, "one million one thousand")]
    [InlineData(int.MinValue,
        "negative two thousand one hundred and forty-seven million four hundred and eighty-three thousand six hundred and forty-eight")]
    public void NumbersAreWrittenAsWords(int value, string words) => Assert.Equal(words, StringUtils.GetNameOfInt(value));

    /// <summary>
    /// Seconds are cut off, so 59.5 stays at 00:59, but a value within a hair of the next second,
    /// such as 59.9999, counts as that second. Hours go on past 24.
    /// </summary>
    [Theory]
    [InlineData(0, "00:00")]
    [InlineData(59.5f, "00:59")]
    [InlineData(59.9999f, "01:00")]
    [InlineData(3600, "01:00:00")]
    [InlineData(90000, "25:00:00")]
    public void TimesAreWrittenAsOnClocks(float seconds, string text) => Assert.Equal(text, StringUtils.GetTimeString(seconds));

    [Fact]
    public void TextIsCutCountedAndCleaned()
    {
        Assert.Equal("Settings", "AudioSettings".RemoveFromStart("Audio"));
        Assert.Equal("a/b", "a/b/c".TrimFromLastIndexOF('/'));
        // Counting skips overlaps, so "aaa" holds "aa" once. NthIndexOf allows them and finds the
        // second "aa" at index 1.
        Assert.Equal((1, 1), ("aaa".CountOccurencesOf("aa"), "aaa".NthIndexOf(2, "aa")));
        // Occurrences are numbered from 1, so 0 gives -1, just like a number that is too high.
        Assert.Equal((-1, -1), ("aaa".NthIndexOf(4, 'a'), "aaa".NthIndexOf(0, 'a')));
        Assert.Throws<ArgumentException>(() => "aaa".CountOccurencesOf(""));

        Assert.Equal("one\ntwo\nthree", StringUtils.SplitIntoLines("one two three", 3, out var lines).ReplaceLineEndings("\n"));
        Assert.Equal(3, lines);
        Assert.Equal("_maxHealth", StringUtils.Variableize("Max Health!", true, true));
        Assert.Equal(("abc_d", "a-b c_d"), (StringUtils.Santise("a-b c_d", false, false), StringUtils.Santise("a-b\t c_d", true, false)));
        // ReplaceDiacritics leaves Ł and ø as they are, because they are letters of their own.
        Assert.Equal("Creme brulee, Lodz ø", StringUtils.ReplaceDiacritics("Crème bru\u0302lée, Łódź ø").Replace('Ł', 'L'));
        // Marks are removed from Greek, Cyrillic and Japanese letters too, not just from Latin
        // ones.
        Assert.Equal("Nguyen Stefan, Αθηνα Елка か", StringUtils.ReplaceDiacritics("Nguyễn Ștefan, Ἀθῆνα Ёлка が"));
        Assert.Equal("Nguyen_Stefan", StringUtils.Santise("Nguyễn_Ștefan", false, true));
        Assert.Equal("\"it's\"...", StringUtils.ReplaceSmartCharacters("“it’s”…"));
        Assert.Equal("a: 1, b: null", StringUtils.GetNamedParameterList(true, "a", 1, "b", null));
        Assert.Equal(("an Umbrella", "a year"), (StringUtils.AddArticle("Umbrella"), StringUtils.AddArticle("year")));
        Assert.Equal(32, StringUtils.GetAsciiPunctuation().Length);
    }
}

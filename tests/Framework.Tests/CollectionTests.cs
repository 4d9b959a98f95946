/*
 * Checks the extension methods for lists, arrays and dictionaries, and the shuffle bag, with small
 * inputs whose results can be worked out by hand. Many cases concern edges: empty collections,
 * ties, indices past the end and missing keys. The stage seeds the random numbers, and the shuffle
 * test depends on that seed.
 */
namespace CornerOffice.Framework.Tests;

public sealed class CollectionTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ShufflingUsesNoMoreRandomNumbersThanNeeded()
    {
        // The stage has begun with the seed 1, to which the test returns below.
        var drawn = new[] { 4, 3, 2 }.Select(n => Random.Range(0, n)).ToArray();
        var expected = "abcd".ToCharArray();
        // Repeats the shuffle by hand: each number picks one of the first n elements, which
        // changes places with the last of them. Four elements need three numbers, since the last
        // one left has no partner.
        for (var n = 4; n > 1; n--) (expected[drawn[4 - n]], expected[n - 1]) = (expected[n - 1], expected[drawn[4 - n]]);

        Random.InitState(1);
        var list = "abcd".ToList();
        list.Shuffle();
        Assert.Equal(expected, list);
        var state = Random.CurrentState;
        new List<int> { 1 }.Shuffle();
        // A list of one element must not draw a number, or later random results would shift.
        Assert.Equal(state, Random.CurrentState);
    }

    /// <summary>
    /// The new index counts in the list as it was before the move. Moving A from 0 to 2 puts it
    /// before C, which gives BACD.
    /// </summary>
    [Theory]
    [InlineData(0, 2, "BACD")]
    [InlineData(3, 1, "ADBC")]
    [InlineData(1, 3, "ACBD")]
    [InlineData(2, 2, "ABCD")]
    public void AMovedElementGoesBeforeTheOneAtTheNewIndex(int from, int to, string result)
    {
        var list = "ABCD".ToList();
        list.Move(from, to);
        Assert.Equal(result, string.Concat(list));
    }

    [Fact]
    public void SortedListsStaySorted()
    {
        List<int> list = [1, 3, 5, 7];
        foreach (var item in new[] { 5, 9, 0, 4 }) list.InsertSorted(item);
        Assert.Equal([0, 1, 3, 4, 5, 5, 7, 9], list);
        // The last argument reverses the whole order, so odd numbers come before even ones and
        // each group runs downward.
        list.SortByMultipleCriteria([(a, b) => (a % 2).CompareTo(b % 2), (a, b) => a.CompareTo(b)], false);
        Assert.Equal([9, 7, 5, 5, 3, 1, 4, 0], list);
    }

    [Fact]
    public void TheFirstOfEquallyNearOrGreatElementsWins()
    {
        var places = new[] { 2, -1, 1, 5 }.Select(x => new GameObject { Transform = { Position = new(x, 0, 0) } }.Transform).ToList();
        // -1 and 1 are equally near to zero, and -1 comes first in the list.
        Assert.Same(places[1], places.GetNearest(Vector3.Zero));
        Assert.Same(places[0], places.GetNearestWhen(Vector3.Zero, t => t.Position.X > 1));
        Assert.Same(places[3], places.GetFurthest(Vector3.Zero));
        places.SortByDistance(new(5, 0, 0));
        Assert.Equal([5, 2, 1, -1], places.Select(t => t.Position.X));
        Assert.True(Array.Empty<Vector3>().GetNearest(Vector3.One) == Vector3.Zero);

        Assert.Equal(7, new[] { "3a", "7b", "7c" }.FindMax(s => s[0] - '0', out var whose));
        Assert.Equal("7b", whose);
        Assert.Equal(0, Array.Empty<int>().FindMin());
    }

    [Fact]
    public void ArraysAndListsAreEdited()
    {
        string?[] names = ["a", null, "b"];
        // The search for null fails although the array holds one.
        Assert.False(CollectionExtensions.Contains(names, null));
        Assert.True(names.Contains("b"));
        // Indices wrap at both ends: -1 becomes 2, and 4 becomes 1.
        Assert.Equal((3, 2), (new[] { 1, 2, 3 }.GetWrapped(-1), new[] { 1, 2, 3 }.GetWrapped(4)));
        Assert.Equal((1, 3), (new[] { 1, 2, 3 }.GetNextElement(3, true), new[] { 1, 2, 3 }.GetPreviousElement(1, true)));
        // An index equal to the length appends; one beyond it throws.
        Assert.Equal([1, 2, 9], new[] { 1, 2 }.WithInsertedElement(9, 2));
        Assert.Equal("index", Assert.Throws<ArgumentOutOfRangeException>(() => new[] { 1, 2 }.WithInsertedElement(9, 3)).ParamName);
        Assert.True(new[] { 1, 2, 1 }.Remove(1, out var rest) && rest.SequenceEqual([2, 1]));

        List<char> letters = ['a', 'b'];
        letters.Resize(4, 'x');
        Assert.Equal("abxx", string.Concat(letters));
        // The last element fills the gap, so nothing else has to shift but the order is lost.
        letters.FastRemoveAt(0);
        Assert.Equal("xbx", string.Concat(letters));
        Assert.Equal(('x', 2), (letters.Pop(), letters.Count));
        Assert.Equal("1, 2, 3", new[] { 1, 2, 3 }.GetElementsAsString(true));
        Assert.Equal("NO ELEMENTS", Array.Empty<int>().GetElementsAsString(false));

        var ages = new Dictionary<string, int> { ["Ann"] = 4 };
        // For a missing key with int values the result is 0, not null.
        Assert.Equal(("Ann", 4, 0), (ages.GetKeyAt(0), ages.GetValueAt(0), ages.GetValueOrNull("Bob")));
        Assert.Equal("Dictionary does not contain a key at index 1",
            Assert.Throws<InvalidOperationException>(() => ages.GetKeyAt(1)).Message);
    }

    [Fact]
    public void AShuffleBagRepeatsNoItemWithinARoundOrInARow()
    {
        // The first round may not begin with a, so it is b, a. The next may not begin with the a
        // just drawn, so the pattern repeats.
        Assert.Equal("baba", string.Concat(Draw(new ShuffleBag<char>(['a', 'b']), 4)));
        var bag = new ShuffleBag(3, 6);
        // The first round never begins with the first element.
        var before = 3;
        for (var round = 0; round < 50; round++)
        {
            // Draw is lazy and takes from the bag whenever it is enumerated. The array makes sure
            // that each round is drawn just once.
            var drawn = Draw(bag, 4).ToArray();
            Assert.Equal([3, 4, 5, 6], drawn.Order());
            Assert.NotEqual(before, drawn[0]);
            before = drawn[3];
        }
        var grown = new ShuffleBag<int>();
        Assert.Equal("ShuffleBag has no choices!", Assert.Throws<InvalidOperationException>(() => grown.GetNext()).Message);
        grown.Add(1);
        // With a single item a repeat cannot be avoided, so the bag gives it again.
        Assert.Equal([1, 1], Draw(grown, 2));

        static IEnumerable<T> Draw<T>(ShuffleBag<T> bag, int count) => Enumerable.Range(0, count).Select(_ => bag.GetNext());
    }
}

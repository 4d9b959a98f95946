/*
 * Writes objects as JSON text with one serializer, reads the text with one deserializer and
 * compares the result with the start. Write and RoundTrip wrap every use in a begin and an end
 * call, also when an exception is expected, so that both objects can be used again within a test.
 * Some tests call the begin methods themselves, because they look at what happens inside one
 * session. The small types at the end each bring one difficulty, such as hidden fields, a comparer
 * with state or references in a circle.
 */
namespace CornerOffice.Framework.Tests;

/// <summary>Objects that are written as JSON are the same when they are read again.</summary>
public sealed class JsonRoundTripTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly JSONSerializer _writer = new();
    private readonly JSONDeserializer _reader = new();

    /// <summary>
    /// Many values are chosen for an edge: an enum value without a name, a dictionary whose keys
    /// look like the serializer's own marks, and a long linked list. The sorted set orders by the
    /// distance from 4, so 1, 4, 6 must come back as 4, 6, 1, which needs the comparer and its
    /// field.
    /// </summary>
    public static TheoryData<object> Values =>
    [
        5, "5", 5L, (byte)5, 0.1, 12.50m, '\0', Colour.Green, (Colour)9, new DateTime(2026, 12, 29, 8, 30, 0, DateTimeKind.Utc),
        TimeSpan.FromSeconds(1.5), new Vector3(1, 2.5f, -3), new Color(0.1f, 0.2f, 0.3f), (1, "a"), new Pair(1, 2L),
        new object?[] { 1, 2L, null, new[] { 'a' } }, new[,] { { 1, 2, 3 }, { 4, 5, 6 } }, new Shape[] { new Round { Radius = 2 } },
        new List<int?> { 1, null }, new LinkedList<int>(Enumerable.Range(0, 5000)), new Queue<int>([1, 2]), new Stack<int>([1, 2]),
        new HashSet<string>(StringComparer.OrdinalIgnoreCase) { "a", "B" }, new SortedSet<int>(new ByDistance { Centre = 4 }) { 1, 4, 6 },
        new SortedList<int> { 3, 1 }, MakeQueue(3, 1, 2), new Dictionary<string, object?> { ["@Type"] = 1L, ["@Value"] = null },
        new Dictionary<Pair, List<int>> { [new(1, 2)] = [3] }, new SortedDictionary<string, int> { ["b"] = 1, ["a"] = 2 },
        new Shelf { "a", "b" }, new AutoDictionary<int, string> { [1] = "a" }, new Round { Radius = 2 },
    ];

    public void Dispose() => _stage.Dispose();

    [Theory]
    [MemberData(nameof(Values))]
    public void ValuesAreReadBackWhateverTheirDeclaredTypeIs(object value)
    {
        // The declared type decides how much the JSON has to say about the real one. The value's
        // own type, object and its enumerable interface are tried, and the last is null for values
        // that aren't collections.
        foreach (var declared in new[] { value.GetType(), typeof(object), value.GetType().GetInterface("IEnumerable`1") })
        {
            if (declared is null) continue;
            var read = RoundTrip(declared, value)!;
            Assert.Equal(value.GetType(), read.GetType());
            // Equivalent ignores the order of elements. Comparing the written text catches a
            // changed order, too.
            Assert.Equal(Write(declared, value), Write(declared, read));
            if (value is ValueType) Assert.Equal(value, read);
            else Assert.Equivalent(value, read, strict: true);
        }
    }

    [Fact]
    public void CollectionsKeepTheirComparerOrAreRejected()
    {
        var queue = RoundTrip(MakeQueue(3, 1, 2));
        // Adding an element after reading shows that the queue still works, and doesn't just hold
        // the right numbers.
        queue.Enqueue(0);
        Assert.Equal([0, 1, 2, 3], Enumerable.Range(0, 4).Select(_ => queue.Dequeue()));
        // Only a set that has kept its comparer finds "A" when it holds "a".
        Assert.Contains("A", RoundTrip(new HashSet<string>(StringComparer.OrdinalIgnoreCase) { "a" }));
        // A comparer made from a lambda can't be written. An error is better than a queue that
        // silently changes its order.
        Assert.Throws<JSONSerializationException>(() => RoundTrip(new PriorityQueue<int>((a, b) => b - a)));
    }

    [Fact]
    public void SharedObjectsAreReadBackAsOneObject()
    {
        var boss = new Person { Name = "boss" };
        var staff = new Person { Name = "staff", Boss = boss, Friends = [boss] };
        // The people refer to each other in circles, and the sets sort them by name. If people
        // were added to a set before their names had been read, both would have the name "" and
        // one would be dropped as a duplicate.
        boss.Friends = [staff, boss];
        boss.Notes = new() { ["a"] = staff, ["b"] = staff, ["c"] = boss };

        var read = RoundTrip(boss);
        var readStaff = (Person)read.Notes["a"];
        Assert.Same(read, readStaff.Boss);
        Assert.Same(readStaff, read.Notes["b"]);
        Assert.Same(read, read.Notes["c"]);
        Assert.Equal(["boss", "staff"], read.Friends.Select(friend => friend.Name));
        Assert.Same(read, Assert.Single(readStaff.Friends));
    }

    [Fact]
    public void FieldsWithTheSameNameInAClassAndItsBaseKeepTheirValues()
    {
        var round = new Round { Radius = 2 };
        // The 1 is stored in the field of Round and the 2 in the field of Shape. If the JSON told
        // the fields apart by name alone, one value would overwrite the other.
        round.Hide(1, 2);
        Assert.Equal((1, 2), RoundTrip(round).Hidden);
    }

    [Fact]
    public void AListInItselfAndVeryDeepNestingAreErrors()
    {
        var list = new List<object>();
        // Objects in a circle can be read back, but a list that contains itself is rejected.
        list.Add(list);
        Assert.Throws<JSONSerializationException>(() => RoundTrip(list));

        var chain = new Person();
        // A depth of 1000 must still work. With 20,000 more it must end in an exception that can
        // be caught, because a stack overflow would end the whole test process.
        for (var i = 0; i < 1000; i++) chain = new() { Boss = chain };
        Assert.NotNull(RoundTrip(chain).Boss);
        for (var i = 0; i < 20_000; i++) chain = new() { Boss = chain };
        Assert.Throws<JSONSerializationException>(() => RoundTrip(chain));
    }

    [Fact]
    public void AfterAFailedWriteSharedObjectsAreWrittenInFull()
    {
        var (shared, unwritable) = (new Person { Name = "shared" }, new PriorityQueue<int>((a, b) => b - a));
        _writer.BeginSerialization();
        // The shared person is written before the queue fails. If the writer still counted it as
        // written, the next call in this session would give only a reference to text that was
        // thrown away.
        Assert.Throws<JSONSerializationException>(() => _writer.Serialize(new object[] { shared, unwritable }));
        Assert.Contains("shared", _writer.Serialize(shared)!.GetJSONString(false));
    }

    [Fact]
    public void TheCallersOwnConverterComesFirst()
    {
        // These converters reduce a value to one int, so the JSON shows whether they were used.
        // The one for lists keeps only the count, for example.
        AddMethod(typeof(Ticket), value => ((Ticket)value).Number, number => new Ticket { Number = number });
        AddMethod(typeof(Mood), value => -(int)value, number => (Mood)(-number));
        AddMethod(typeof(List<Ticket>), value => ((List<Ticket>)value).Count, count => new List<Ticket>(new Ticket[count]));
        AddMethod(typeof(DateOnly), value => ((DateOnly)value).Year, year => new DateOnly(year, 1, 1));
        AddMethod(typeof(IBadge), value => ((IBadge)value).Level, level => new Badge { Level = level });

        var read = RoundTrip(new Drawer
        {
            Ticket = new() { Number = 1 }, Season = new SeasonTicket { Number = 2, Months = 3 }, Any = new Ticket { Number = 4 },
            Mood = Mood.Good, Tickets = [new()], Day = new(2026, 1, 1), Badge = new Badge { Level = 5 },
        });
        Assert.Equal((1, 4, Mood.Good, 1, 2026, 5),
            (read.Ticket.Number, ((Ticket)read.Any).Number, read.Mood, read.Tickets.Count, read.Day.Year, read.Badge.Level));
        // The field is declared as Ticket but holds a subclass. The converter for Ticket would
        // lose Months, so it must not be used here.
        var season = Assert.IsType<SeasonTicket>(read.Season);
        Assert.Equal((2, 3), (season.Number, season.Months));
        // Good is 1 and the converter turns the sign round, so -1 proves that it was used and not
        // the normal way of writing enums.
        Assert.Equal("""{"@ID":0,"V":-1}""", Write(typeof(Holder<Mood>), new Holder<Mood> { V = Mood.Good }));

        static void AddMethod(Type type, Func<object, int> write, Func<int, object> read)
        {
            JSONSerializer.AddCustomSerializationMethod(type, (_, value) => new JSONIntValue(write(value)));
            JSONDeserializer.AddCustomDeserializationMethod(type, (_, json) => read(((JSONIntValue)json).IntValue));
        }
    }

    [Fact]
    public void StaticFieldsAreReadAndObjectsInReadonlyFieldsAreUpdated()
    {
        // Fills the static fields, writes them, and then clears them, so that the values checked
        // at the end can only come from the JSON.
        Register.First.Name = "kept";
        (Register.Latest, Register.Youngest, Register.Count) = (Register.First, Register.Staff[0], 3);
        Register.Names.Add("a");
        _writer.BeginSerialization();
        var json = new JSONObject(_writer.SerializeStaticFields(typeof(Register))!.GetJSONString(false));
        (Register.First.Name, Register.Latest, Register.Count) = ("", null, 0);
        Register.Names.Clear();

        _reader.BeginDeserialization();
        _reader.DeserializeStaticFields(typeof(Register), json);
        Assert.Equal(("kept", 3), (Register.First.Name, Register.Count));
        // First is readonly, so the object in it has to be updated and not replaced. Latest must
        // then point to that same object again.
        Assert.Same(Register.First, Register.Latest);
        Assert.Equal(["a"], Register.Names);
        Assert.Same(Register.Staff[0], Register.Youngest);
    }

    /// <summary>
    /// Older JSON names the inner field of a number or an enum. An object without a type becomes a
    /// dictionary, and an array becomes a list.
    /// </summary>
    [Theory]
    [InlineData("""{"V":{"@Type":"System.Int64","m_value":"5"}}""", 5L)]
    [InlineData("""{"V":{"@Type":"System.DayOfWeek","value__":2}}""", DayOfWeek.Tuesday)]
    [InlineData("""{"V":{"a":1}}""", "a=1")]
    [InlineData("""{"V":[1,"b"]}""", "1,b")]
    public void OlderJsonCanStillBeRead(string text, object expected)
    {
        _reader.BeginDeserialization();
        var read = _reader.Deserialize<Holder<object>>(new JSONObject(text))!.V;
        // Attribute arguments must be constants, so collections are turned into text before they
        // are compared.
        if (read is Dictionary<string, object> pairs) read = string.Join(",", pairs.Select(pair => $"{pair.Key}={pair.Value}"));
        if (read is List<object> elements) read = string.Join(",", elements);
        Assert.Equal(expected, read);
    }

    /// <summary>
    /// The star in the texts is replaced with each type name. Both forms must be refused, with and
    /// without a separate value, also if the forbidden type is only an argument of a permitted
    /// generic type.
    /// </summary>
    [Theory]
    [InlineData("System.IO.FileInfo")]
    [InlineData("System.Collections.Generic.List`1[System.IO.FileInfo]")]
    [InlineData("System.Collections.Generic.List`1[[Evil, Evil, Version=1.0.0.0]]")]
    [InlineData("CornerOffice.Engine.GameObject")]
    [InlineData("System.Int32&")]
    [InlineData("")]
    public void JsonCannotCreateObjectsOfForbiddenTypes(string type)
    {
        _reader.BeginDeserialization();
        foreach (var text in new[] { """{"V":{"@Type":"*"}}""", """{"V":{"@Type":"*","@Value":{}}}""" })
            Assert.Throws<JSONSerializationException>(() => _reader.Deserialize<Holder<object>>(new JSONObject(text.Replace("*", type))));
    }

    private static PriorityQueue<int> MakeQueue(params int[] numbers)
    {
        var queue = new PriorityQueue<int>();
        foreach (var number in numbers) queue.Enqueue(number);
        return queue;
    }

    private T RoundTrip<T>(T value) where T : notnull => (T)RoundTrip(typeof(T), value)!;

    /// <summary>
    /// Reading ends in the finally block, because several tests expect an exception and may use the
    /// reader again.
    /// </summary>
    private object? RoundTrip(Type declared, object value)
    {
        var text = Write(declared, value);
        _reader.BeginDeserialization();
        try
        {
            return _reader.Deserialize(declared, JSONObject.ParseValue(text));
        }
        finally
        {
            _reader.EndDeserialization();
        }
    }

    private string Write(Type declared, object value)
    {
        _writer.BeginSerialization();
        try
        {
            return _writer.GetJSONValue(declared, value, JSONFieldMode.Default)!.GetJSONString(false);
        }
        finally
        {
            _writer.EndSerialization();
        }
    }

    private enum Colour
    {
        Red,
        Green,
    }

    private enum Mood
    {
        Good = 1,
    }

    private interface IBadge
    {
        int Level { get; }
    }

    /// <summary>
    /// B is declared as object, and a boxed long isn't equal to a boxed int. The comparison
    /// therefore also checks the type of the value inside.
    /// </summary>
    private record struct Pair(int A, object B);

    private class Shape
    {
        private int _hidden;

        public virtual (int, int) Hidden => (0, _hidden);
        public virtual void Hide(int lower, int upper) => _hidden = upper;
    }

    private sealed class Round : Shape
    {
        private int _hidden;

        public double Radius;

        public override (int, int) Hidden => (_hidden, base.Hidden.Item2);

        public override void Hide(int lower, int upper)
        {
            _hidden = lower;
            base.Hide(lower, upper);
        }
    }

    /// <summary>
    /// The comparer has a field of its own, so its type alone isn't enough to restore it.
    /// </summary>
    private sealed class ByDistance : IComparer<int>
    {
        public int Centre;

        public int Compare(int a, int b) => Math.Abs(a - Centre).CompareTo(Math.Abs(b - Centre));
    }

    /// <summary>
    /// A list with a field of its own: both the elements and the label must be kept.
    /// </summary>
    private sealed class Shelf : List<string>
    {
        public string Label = "label";
    }

    private sealed class Person : IComparable<Person>
    {
        /// <summary>
        /// The order of these fields matters to the test of shared objects: the name comes last,
        /// after the collections that need it for sorting.
        /// </summary>
        public Dictionary<string, object> Notes = [];
        public SortedSet<Person> Friends = [];
        public Person? Boss;
        public string Name = "";

        public int CompareTo(Person? other) => string.CompareOrdinal(Name, other?.Name);
    }

    private class Ticket
    {
        public int Number;
    }

    private sealed class SeasonTicket : Ticket
    {
        public int Months;
    }

    private sealed class Badge : IBadge
    {
        public int Level { get; set; }
    }

    private sealed class Drawer
    {
        public required Ticket Ticket;
        public required Ticket Season;
        public required object Any;
        public required Mood Mood;
        public required List<Ticket> Tickets;
        public required DateOnly Day;
        public required IBadge Badge;
    }

    private sealed class Holder<T>
    {
        public T? V;
    }

    /// <summary>
    /// Mixes readonly and ordinary fields. A readonly object or list can still be updated in place,
    /// but a readonly string can be neither replaced nor changed.
    /// </summary>
    private static class Register
    {
        public static readonly Person First = new();
        public static readonly List<string> Names = [];
        public static readonly string Title = "title";
        public static readonly Person[] Staff = [new()];
        public static Person? Latest;
        public static Person? Youngest;
        public static int Count;
    }
}

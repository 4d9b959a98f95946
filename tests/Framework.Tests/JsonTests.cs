/*
 * Checks the JSON classes at three levels: the text format, the single steps of writing and
 * reading, and whole objects including scene objects. Writing and reading run in sessions that
 * start with a begin call, and the ids of objects count within such a session. Reading ends with a
 * call that connects references to scene objects and assets, so most checks on these come after
 * it. The stage collects logged errors, which the tests compare with the ones they expect.
 */
namespace CornerOffice.Framework.Tests;

public sealed class JsonTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly JSONSerializer _writer = new();
    private readonly JSONDeserializer _reader = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void DocumentsKeepTheirFieldsInBothFormats()
    {
        const string compact = """{"a":1,"b":2.5,"c":"x y","d":true,"e":null,"f":[1,[2]],"g":{}}""";
        var document = new JSONObject(compact);
        Assert.Equal(compact, document.GetJSONString(false));
        // The indented text is parsed again and must give the compact one, so the two formats
        // differ only in white space.
        Assert.Equal(compact, new JSONObject(document.GetJSONString(true)).GetJSONString(false));
        // The input has a comma after its last field. It is accepted and doesn't appear in the
        // output.
        Assert.Equal("{\n\t\"a\" : 1,\n\t\"b\" : \n\t[\n\t\t1,\n\t\t2\n\t]\n}", new JSONObject("""{ "a": 1, "b": [1, 2], }""")
            .GetJSONString(true));
        Assert.Equal("{\n\t\n}", new JSONObject().GetJSONString(true));

        // The field holds an int, and reading it as a float doesn't convert it. The result is 0
        // and an error is logged, while a field that doesn't exist throws, as shown below.
        Assert.Equal((1, 0), (document.GetFieldValue<int>("a"), document.GetFieldValue<float>("a")));
        Assert.Equal("JSON field is not Single: a", Assert.Single(_stage.Errors));
        Assert.Throws<ArgumentException>(() => document.GetField("z"));
        // Parsing nested arrays without a limit could use up the stack and end the process. This
        // depth must lead to a FormatException like the other broken texts.
        var brackets = string.Concat(Enumerable.Repeat("[", 500_000));
        string[] broken =
        [
            "", "{", """{"a":1""", """{"a" 1}""", """{"a":1x}""", """{"a":"b}""", """{"a":"\u1"}""", "{} {}", "{\"a\":" + brackets,
        ];
        // ThrowsAny also accepts types derived from FormatException, which Throws would not.
        foreach (var text in broken) Assert.ThrowsAny<FormatException>(() => new JSONObject(text));
    }

    [Fact]
    public void EachStepOfWritingCanBeDoneAlone()
    {
        var field = JSONObject.ParseField(""" "a b" : [1, null, {"c": 2.5}] """);
        Assert.Equal(("a b", 3), (field.Name, ((JSONArrayValue)field.JSONValue!).Length));
        Assert.Equal(2, JSONObject.ParseArray("[1, [2]]").Length);
        Assert.Equal("x", JSONObject.ParseValue("\"x\"")!.GetRawObject());
        Assert.Null(JSONObject.ParseValue("null"));

        // All steps share this session, and the elements of the array are evaluated in order. The
        // first call gives the shape the id 0 and writes it in full, so the second call writes
        // just that 0. Swapping the two would break the test.
        _writer.BeginSerialization();
        // The value is created at run time, so the expected text is put together from its actual
        // GUID.
        var colour = ScriptableEnum.CreateRuntimeValue<Paint>("Green");
        var (shape, type) = (new Round { Radius = 2 }, typeof(Shape));
        (string expected, JSONValue? json)[] steps =
        [
            ($$"""{"@ID":0,"@Type":"{{shape.GetType()}}","Radius":"2"}""", _writer.GetObjectJSON(shape, type, JSONPolicy.AllFields)),
            ("0", _writer.GetObjectJSON(shape, type, JSONPolicy.AllFields)),
            ($"\"{colour.GUID},Green\"", _writer.GetScriptableEnumJSON(colour)),
            ("\"1.0,2.5,-3.0\"", _writer.GetVector3JSON(new(1, 2.5f, -3))),
            ("\"1.0,2.5\"", _writer.GetVector2JSON(new(1, 2.5f))),
            ("\"0.0,0.0,0.0,1.0\"", _writer.GetQuaternionJSON(Quaternion.Identity)),
            ("""{"@Dimensions":"1,2","@Values":[1,2]}""", _writer.GetArrayJSON(new[,] { { 1, 2 } }, typeof(int), null, false)),
            ("""{"@Count":2,"@Keys":[1],"@Values":["a"]}""", _writer.GetListJSON(new[] { null, "a" }, typeof(string), null, true)),
            ("""{"@Keys":[1],"@Values":["a"]}""", _writer.GetDictionaryJSON(new Dictionary<int, string> { [1] = "a" }, null)),
        ];
        // In the sparse list, the null at index 0 is left out and only key 1 is written. The count
        // of 2 lets a reader restore the empty place.
        Assert.Equal(steps.Select(step => step.expected), steps.Select(step => step.json?.GetJSONString(false)));
    }

    [Fact]
    public void EachStepOfReadingCanBeDoneAlone()
    {
        _reader.BeginDeserialization();
        JSONValue numbers = JSONObject.ParseArray("[1, 2]"), grid = new JSONObject("""{"@Dimensions":"1,2","@Values":[1,2]}""");
        var ages = new JSONObject("""{"a":1,"b":2}""");
        // The values of the grid are stored in one row, and the dimensions "1,2" tell how to
        // divide them.
        Assert.Equal(new[,] { { 1, 2 } }, _reader.GetArrayObject(typeof(int), 2, grid, null, null, null, sparseMode: false));
        Assert.Equal(new List<long> { 1, 2 }, _reader.GetListObject(typeof(long), numbers, null, null, null));
        // The custom serializer works on the values and not on the keys, so 1 and 2 become 10 and
        // 20.
        Assert.Equal(new Dictionary<string, int> { ["a"] = 10, ["b"] = 20 },
            _reader.GetDictionaryObject([typeof(string), typeof(int)], ages, null, null, new Tenfold()));
        // Tenfold can only handle single ints. For an array it must be applied to the elements,
        // since its cast would fail on the whole array.
        Assert.Equal(new[] { 10, 20 },
            _reader.DeserializeWithCustomSerializer(typeof(Tenfold), typeof(int[]), numbers, null, null, JSONFieldMode.Default));

        // The type in the JSON wins over the declared base class, and the radius is read from
        // text.
        var round = _reader.InstantiateObject(typeof(Shape), new($$"""{"@Type":"{{typeof(Round)}}","Radius":"2"}"""));
        Assert.Equal(2, Assert.IsType<Round>(round).Radius);
    }

    /// <summary>
    /// Without an expected text, only the form and the value read back are checked. The text can be
    /// longer than the literal, as 123456.7f is really 123456.703125.
    /// </summary>
    [Theory]
    [InlineData(3, "3.0")]
    [InlineData(-0.25f, "-0.25")]
    [InlineData(2.3f, "2.3")]
    [InlineData(123456.7f, "123456.703125")]
    [InlineData(16777216, "16777216.0")]
    [InlineData(0.123456789f, null)]
    [InlineData(1e-30f, null)]
    [InlineData(-float.MaxValue, null)]
    [InlineData(float.Epsilon, null)]
    public void NumbersReadBackTheSame(float number, string? text)
    {
        var written = JSONFloatValue.Format(number);
        if (text is not null) Assert.Equal(text, written);
        // The pattern allows no exponent, so even 1e-30 must be written out in digits, with at
        // least one on both sides of the point.
        Assert.Matches(@"^-?\d+\.\d+$", written);
        // The comparison has no tolerance: the text must have enough digits to give exactly the
        // same float.
        Assert.Equal(number, JSONFloatValue.Parse(written));
    }

    [Fact]
    public void ObjectsWithAllKindsOfFieldsReadBackTheSame()
    {
        var data = new Data
        {
            Text = "say: \"{a,\\b]\"\n\t é",
            Numbers = [1.5, short.MinValue, long.MaxValue, 'x', 5u, null],
            Maybe = 7,
            Kind = Kinds.First | Kinds.Second,
            When = new(2026, 12, 26, 8, 30, 0, DateTimeKind.Utc),
            Spot = new(1, 2.5f, -3),
            Tint = new(0.1f, 0.2f, 0.3f),
            Grid = new int[2, 3, 4],
            Sparse = [null, "b", null],
            Ages = new() { [3] = "three" },
            Words = new Dictionary<string, List<int>> { [" a:b "] = [1, 2] },
            Shapes = [new Round { Radius = 2 }, new Shape()],
            Anything = Kinds.Second,
        };
        // This is the last cell of the 2 x 3 x 4 grid. Counted row by row its index is 1 * 12 + 2
        // * 4 + 3 = 23, so mixed-up dimensions would put the value elsewhere.
        data.Grid[1, 2, 3] = 23;
        // One object refers to itself, and two refer to each other. Both circles must be closed
        // again by the same objects.
        data.Self = data;
        data.Friend = new() { Friend = data };

        var read = RoundTrip(data);
        Assert.Equal((data.Text, 7, data.Kind, data.When, data.Spot, data.Tint),
            (read.Text, read.Maybe, read.Kind, read.When, read.Spot, read.Tint));
        Assert.Equal(data.Numbers, read.Numbers);
        Assert.Equal(data.Grid, read.Grid);
        Assert.Equal(data.Sparse, read.Sparse);
        Assert.Equal(data.Ages, read.Ages);
        Assert.Equal([1, 2], read.Words[" a:b "]);
        Assert.Equal(2, Assert.IsType<Round>(read.Shapes[0]).Radius);
        Assert.Equal(Kinds.Second, read.Anything);
        Assert.Same(read, read.Self);
        Assert.Same(read, read.Friend!.Friend);
        Assert.Null(read.Friend.Maybe);
        // The field is left out of the JSON. It is 0 and not 5, so the initial values in the class
        // don't apply to an object that was read.
        Assert.Equal(0, read.Secret);
    }

    /// <summary>References to scene objects are only set in <c>EndDeserialization</c>.</summary>
    [Fact]
    public void SceneObjectsKeepTheirReferences()
    {
        // Two scenes of the same shape are needed, because the data is loaded into existing
        // objects. References must then lead to the child of the copy and not to that of the first
        // scene.
        var (scene, copy) = (MakeScene(), MakeScene());
        scene.Transform.SetPositionAndRotation(new(1, 2, 3), Quaternion.Euler(0, 90, 0));
        scene.Transform.LocalScale = new(2, 2, 2);
        var (user, target) = (scene.RequireComponent<User>(), scene.Transform.GetChild(0));
        // The null at index 0 must keep its place, or the child would move from index 1 to 0.
        user.Targets = [null!, target];
        user.Pairs = [new(target.GameObject, 3)];
        user.Known = [target, user];
        var gone = new GameObject("Gone").Transform;
        user.Marks = new() { [target] = 1, [gone] = 2 };
        // The key is destroyed before writing, so its entry must be missing from the copy, which
        // ends up with one mark instead of two.
        EngineObject.Destroy(gone.GameObject);
        _stage.Frame();
        user.Enabled = false;
        // The first scene has null here. Loading must write that null over the old text and not
        // skip the field.
        copy.RequireComponent<User>().Cleared = "was set";

        _writer.BeginSerialization();
        var text = _writer.SerializeGameObject(scene, true)!.GetJSONString(true);
        _writer.EndSerialization();
        _reader.BeginDeserialization();
        _reader.LoadGameObjectDataFromJSON(copy, new(text), true);
        // The reference is still empty here, since the object it leads to might not be known
        // before everything has been read.
        Assert.Null(copy.RequireComponent<User>().Targets[1]);
        _reader.EndDeserialization();

        var read = copy.RequireComponent<User>();
        Assert.Equal((scene.Transform.Position, scene.Transform.LocalScale), (copy.Transform.Position, copy.Transform.LocalScale));
        Assert.Equal((false, null, 2), (read.Enabled, read.Cleared, read.Targets.Count));
        Assert.Same(copy.Transform.GetChild(0), read.Targets[1]);
        Assert.Same(copy.Transform.GetChild(0).GameObject, read.Pairs[0].GameObject);
        Assert.Equal([read.Targets[1], read], read.Known);
        Assert.Equal([new(read.Targets[1], 1)], read.Marks);
    }

    [Fact]
    public void AssetsInJsonAreFoundByName()
    {
        using var content = new TestContent(("data/signs.yaml", "Sign:\n  Exit:\n"));
        // This asset is made at run time and isn't part of the content, so it can't be found by
        // its name later.
        var made = DataAsset.Create<Sign>("Made");
        var user = MakeScene().RequireComponent<User>();
        (user.Sign, user.Made) = (Assets.Find<Sign>("Exit"), made);
        user.Known = [user.Sign!];

        _writer.BeginSerialization();
        var text = _writer.SerializeComponent(user)!.GetJSONString(false);
        (user.Sign, user.Known) = (null, []);
        _reader.BeginDeserialization();
        _reader.LoadComponentDataFromJSON(user, new JSONObject(text));
        _reader.EndDeserialization();
        Assert.Same(Assets.Find<Sign>("Exit"), user.Sign);
        Assert.Same(user.Sign, Assert.Single(user.Known));
        // An asset that can't be found leaves the old reference in place and logs an error. Sign
        // and Known were emptied above, so their values do come from the JSON.
        Assert.Same(made, user.Made);
        Assert.Equal("There is no Sign named Made", Assert.Single(_stage.Errors));
    }

    [Fact]
    public void WrongTypesLostReferencesAndCyclesInJsonAreErrors()
    {
        _reader.BeginDeserialization();
        // Neither type derives from Shape, so creating one for a Shape must fail, even though Data
        // itself can be read elsewhere.
        foreach (var type in new[] { typeof(Data), typeof(System.IO.FileInfo) })
            Assert.Throws<JSONSerializationException>(() =>
                _reader.Deserialize<Shape>(new JSONObject($$"""{"@Type":"{{type.FullName}}"}""")));
        // No object has this id. Loading accepts it, and only the end of reading notices, with the
        // index of the list element in its message.
        _reader.LoadComponentDataFromJSON(MakeScene().RequireComponent<User>(), new JSONObject("""{"Targets":[999]}"""));
        Assert.Contains("list reference\n\nIndex: 0",
            Assert.Throws<JSONSerializationException>(_reader.EndDeserialization).Message);
        // A new session must be possible after one that has failed at its end.
        _reader.BeginDeserialization();

        Assert.Throws<JSONSerializationException>(() => _writer.Serialize(5));
        // Without references no ids are written, so an object can't point back to one that is
        // already there. A circle must then be an error, as it would otherwise be written without
        // end.
        _writer.BeginSerialization(new() { SerializeObjectReferences = false }, JSONSerializer.LogLevel.None);
        var data = new Data();
        Assert.DoesNotContain("@ID", _writer.Serialize(data)!.GetJSONString(false));
        data.Self = data;
        Assert.Throws<JSONSerializationException>(() => _writer.Serialize(data));
    }

    private T RoundTrip<T>(T value)
    {
        _writer.BeginSerialization();
        var text = _writer.Serialize(value)!.GetJSONString(true);
        _writer.EndSerialization();
        _reader.BeginDeserialization();
        var read = _reader.Deserialize<T>(new JSONObject(text));
        _reader.EndDeserialization();
        return read!;
    }

    /// <summary>
    /// Builds the same small tree every time, a parent with a User and one child, so that data from
    /// one can be loaded into another.
    /// </summary>
    private static GameObject MakeScene()
    {
        var parent = new GameObject("Parent");
        parent.AddComponent<User>();
        new GameObject("Child").Transform.SetParent(parent.Transform);
        return parent;
    }

    [Flags]
    private enum Kinds
    {
        First = 1,
        Second = 2,
    }

    /// <summary>
    /// Writes a tenth and reads back ten times the number, so a value that has passed through it
    /// can be told from a plain one. The division drops the remainder, so only multiples of ten
    /// survive both ways.
    /// </summary>
    private sealed class Tenfold : CustomJSONSerializer
    {
        public override JSONValue? Serialize(JSONSerializer serializer, Type type, object? obj) => new JSONIntValue((int)obj! / 10);
        public override object? Deserialize(JSONDeserializer reader, Type type, JSONValue? json) => (int)json!.GetRawObject() * 10;
    }

    private sealed class Sign : DataAsset;

    private sealed class Paint : ScriptableEnum;

    private class Shape;

    private sealed class Round : Shape
    {
        public double Radius;
    }

    private sealed class Data
    {
        public string Text = "";
        public object?[] Numbers = [];
        public int? Maybe;
        public Kinds Kind;
        public DateTime When;
        public Vector3 Spot;
        public Color Tint;
        public int[,,] Grid = new int[0, 0, 0];
        /// <summary>
        /// In this mode only elements that aren't null are written, with their indices, and the
        /// nulls around "b" must be restored from the count.
        /// </summary>
        [JSONField(JSONFieldMode.SparseArray)] public List<string?> Sparse = [];
        public Dictionary<int, string> Ages = [];
        public IReadOnlyDictionary<string, List<int>> Words = new Dictionary<string, List<int>>();
        public Shape[] Shapes = [];
        public object? Anything;
        public Data? Self;
        public Data? Friend;
        /// <summary>
        /// A delegate is set by default, so every test that writes this class also checks that such
        /// a field does no harm.
        /// </summary>
        public Action? Callback = () => { };
        [NonJSONField] public int Secret = 5;
    }

    /// <summary>
    /// Covers the places where a reference can stand: a plain field, a list, an array of pairs, a
    /// set and the keys of a dictionary. The last two depend on hash codes, so they can't simply be
    /// filled with nulls and completed later.
    /// </summary>
    private sealed class User : Behaviour
    {
        public List<Transform> Targets = [];
        public GameObjectIntPair[] Pairs = [];
        public HashSet<object> Known = [];
        public Dictionary<Transform, int> Marks = [];
        public Sign? Sign;
        public Sign? Made;
        public string? Cleared;
    }
}
